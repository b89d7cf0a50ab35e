import type { Category, EntryType } from '../../contract/ledger';
import type { FamilyMember } from '../../contract/people';
import { RecordConfirmCard } from '../../src/answers/record/RecordConfirmCard';
import type { RecordCardInitial } from '../../src/answers/record/recordForm';
import { dayStr } from '../../src/core/dates';
import { toast } from '../../src/ui/kit/toast';
import { Case } from '../Case';
import { fakeServer } from '../fakeServer';

const categories: Category[] = [];

function add(type: EntryType, name: string, ...children: string[]) {
  const row = (name: string, parent_id: number | null) => ({
    id: categories.length + 1,
    name,
    type,
    parent_id,
    is_system: true,
  });
  const parent = row(name, null);
  categories.push(parent);
  for (const child of children) categories.push(row(child, parent.id));
}

add('expense', '餐饮', '买菜', '零食饮品', '烟酒');
add('expense', '交通', '加油', '停车', '高速过路', '长途票');
add('expense', '购物', '日用百货', '服装鞋帽');
for (const name of ['居住', '医疗', '教育', '娱乐', '人情', '其他支出']) add('expense', name);
for (const name of ['工资', '奖金', '理财收益', '其他收入']) add('income', name);

const accounts = [
  { id: 1, name: '微信零钱', balance: 1284.5 },
  { id: 2, name: '招商银行信用卡', balance: -3260 },
];

fakeServer({
  'GET /categories': () => categories,
  'GET /memories/lookup': () => ({ exists: false }),
  'GET /accounts': () => accounts,
  'POST /accounts': (body) => ({ id: 3, ...Object(body) }),
  'PATCH /accounts/3/balance': () => accounts[0],
  'GET /family/me': () => ({ features: { multi_currency: true } }),
  'GET /summary/today': () => ({ month: { balance: 8420.16 } }),
  'POST /memories': () => null,
  'PUT /records/1': () => null,
  'POST /records': (body) => {
    const { amount } = Object(body);
    if (amount === 400) return Response.json({ code: 400, msg: '这个分类已经不在了' });
    if (amount === 503) return Response.json({ code: 503, msg: '服务器忙' }, { status: 503 });
    return { id: 1, confirm_status: amount > 1000 ? 'pending' : 'confirmed' };
  },
});

const members = [
  { user_id: 1, nickname: '阿青', isSelf: true },
  { user_id: 2, nickname: '小满', isSelf: false },
] as FamilyMember[];

const initial: RecordCardInitial = {
  type: 'expense',
  amount: 30,
  categoryName: '午饭',
  date: null,
};

const hears = {
  onSaved: (saved: object) => toast(JSON.stringify(saved)),
  onCancel: () => toast('onCancel'),
  onUnauthorized: () => toast('onUnauthorized'),
};

/** Amounts above 1000 wait for another member, 400 is refused, 503 waits on the phone. */
export default function RecordCardExhibit() {
  return (
    <>
      <Case name="plain">
        <RecordConfirmCard {...hears} initial={initial} sourceText="午饭 30" />
      </Case>
      <Case name="all at once">
        <RecordConfirmCard
          {...hears}
          initial={{
            ...initial,
            amount: 1234567.8,
            categoryName: '打车',
            date: dayStr(400),
            forUserId: 2,
          }}
          members={members}
          sourceText="去年给小满打车花了好多，用微信付的，明天提醒我报销"
          accountHint="微信"
          secondary={{ text: '明天提醒我报销' }}
          fromMemory
          onGoPending={() => toast('onGoPending')}
          onGoAccounts={() => toast('onGoAccounts')}
        />
      </Case>
      <Case name="no amount, no category">
        <RecordConfirmCard {...hears} initial={{ ...initial, amount: null, categoryName: '' }} />
      </Case>
      <Case name="income">
        <RecordConfirmCard
          {...hears}
          initial={{ ...initial, type: 'income', amount: 960, categoryName: '奖金' }}
          accountHint="招商"
        />
      </Case>
    </>
  );
}
