import type {
  Group,
  GroupDetail,
  GroupRecord,
  GroupReminder,
  GroupSettlement,
} from '../src/family/groups/service';

export interface GroupReplies {
  'GET /groups': { items: Group[] };
  'POST /groups': {
    id: number;
    name: string;
    invite_code: string;
    expected_people: number | null;
  };
  'GET /groups/:id': GroupDetail;
  'POST /groups/:id/leave': { note: string };
  'GET /groups/:id/records': { items: GroupRecord[] };
  'GET /groups/:id/reminder': GroupReminder;
  'POST /groups/:id/revoke': { note: string };
  'GET /groups/:id/settlement': GroupSettlement;
  'POST /groups/join': { already: boolean; name: string };
  'GET /groups/mine/advance': { amount: number | null };
}
