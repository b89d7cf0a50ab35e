import type { DeletionReceipt } from '../src/account/deletion/service';
import type { FeedbackItem } from '../src/account/feedback/service';
import type { AuthResult, LegalConsentStatus, LegalMeta } from '../src/auth/service';
import type { RelayMessage } from '../src/family/relay';
import type { FamilyInfo } from '../src/family/service';

export interface PeopleReplies {
  'POST /auth/app-login': AuthResult;
  'POST /auth/phone-register': AuthResult;
  'POST /auth/wechat-app': AuthResult;
  'POST /auth/wechat-app/complete': AuthResult;
  'GET /legal/:doc': LegalMeta & { nodes?: unknown[] };
  'GET /legal/consent': LegalConsentStatus;
  'GET /onboarding': { welcome_seen: boolean };
  'GET /family/me': FamilyInfo;
  'POST /family/leave': { scope_text: string };
  'GET /relay': { items: RelayMessage[] };
  'POST /relay/:id/ack': { ackAt: string };
  'POST /feedback': { id: number };
  'GET /feedback/mine': FeedbackItem[];
  'POST /account/delete': DeletionReceipt & { receipt_id: string };
  'GET /receipts/:number': DeletionReceipt;
}
