import type { StyleSpec } from '../src/account/style';
import type { ProactiveItem, ProactiveState } from '../src/chat/proactive';
import type { ChatCiteCard, ChatReply } from '../src/chat/service';
import type { InterestDigest, MarketQuote } from '../src/feeds/service';
import type { SduiFeed } from '../src/home/feed/feed';
import type { ColdStartBriefing, NoticeList } from '../src/home/notices/service';
import type { MemoryCardList } from '../src/memory/cards';
import type { GrowthSections } from '../src/memory/growth/service';
import type { RelationOverview } from '../src/memory/relation/service';
import type { MemoryTimeline } from '../src/memory/timeline/service';
import type { ProfileTags } from '../src/memory/wordsSheet/service';
import type { IntentResult } from '../src/understand/intent';
import type { ModelFile, ModelManifest } from '../src/understand/models/manifest';
import type { TypingState } from '../src/understand/typing/service';

export interface AssistantReplies {
  'POST /ai/chat': Omit<ChatReply, 'cards' | 'psyche'> & {
    cards?: Required<Pick<ChatCiteCard, 'memory_card_id' | 'date' | 'title'>>[];
  };
  'POST /ai/look': { unclear: boolean; scene: string };
  'GET /ai/opening': { say: string };
  'POST /ai/parse-image': IntentResult;
  'POST /ai/parse-text': IntentResult;
  'POST /ai/parse-voice': IntentResult;
  'GET /briefing/coldstart': ColdStartBriefing | null;
  'GET /growth/monthly': { sections: GrowthSections };
  'GET /growth/optin': { optin: 0 | 1 };
  'GET /interest/digest': InterestDigest;
  'POST /interest/request': { status: string };
  'GET /market/quote': Partial<MarketQuote>;
  'GET /memory/cards': MemoryCardList;
  'POST /memory/forget-all': { deleted: number };
  'POST /memory/place': { ok: boolean; warn?: string };
  'GET /model/manifest': Omit<ModelManifest, 'files'> & { files: Omit<ModelFile, 'kind'>[] };
  'GET /notices': NoticeList;
  'GET /proactive/latest': { item: ProactiveItem | null };
  'POST /proactive/optin': { proactive_optin: 1 | 0 };
  'GET /proactive/state': ProactiveState;
  'GET /profile/tags': ProfileTags;
  'GET /relation/overview': RelationOverview;
  'GET /sdui/feed': SduiFeed | null;
  'POST /style/direct': StyleSpec;
  'GET /timeline': MemoryTimeline;
  'GET /typing/state': TypingState;
  'POST /typing/optin': TypingState;
}
