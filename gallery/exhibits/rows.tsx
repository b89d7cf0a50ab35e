import { Text } from 'react-native';
import { money } from '../../src/core/money';
import { DetailField } from '../../src/ui/kit/DetailField';
import { EmptyState } from '../../src/ui/kit/EmptyState';
import { ListRow } from '../../src/ui/kit/ListRow';
import { Pocket } from '../../src/ui/kit/Pocket';
import { Rise } from '../../src/ui/kit/Rise';
import { Tag } from '../../src/ui/kit/Tag';
import { toast } from '../../src/ui/kit/toast';
import { tokens } from '../../src/ui/theme/tokens';
import { Case } from '../Case';

const open = () => toast('open');

export default function RowsExhibit() {
  return (
    <>
      <Case name="list rows">
        <Pocket>
          <ListRow
            title="招商银行"
            sub="储蓄卡 · 尾号 8821"
            icon={<Text style={{ color: tokens.text }}>招</Text>}
            badge="默认"
            value={money(128_400.5)}
            onPress={open}
            chevron
          />
          <ListRow title="零钱" value={money(36.2)} valueTone="income" onPress={open} chevron />
          <ListRow
            title="现金"
            sub="抽屉里"
            value="没记"
            valueTone="muted"
            onPress={open}
            selected
          />
          <ListRow
            title="A name that is far too long for one line of a phone"
            sub="and a line under it that is just as long as the name itself"
            icon={<Text style={{ color: tokens.text }}>A</Text>}
            iconBare
            value={money(-1_234_567.89)}
            last
          />
        </Pocket>
      </Case>
      <Case name="detail fields">
        <Pocket>
          <DetailField k="时间" v="3 月 5 日 周四 09:00" onPress={open} />
          <DetailField k="提醒谁" v="我和家里所有愿意收到提醒的人，包括住在外地的外婆和舅舅" />
          <DetailField k="到了时间还没做完就再提醒一次，隔半个小时" v="开" />
          <DetailField
            k="到了时间还没做完就再提醒一次，隔半个小时"
            v="开着，直到有人把它勾掉为止，夜里十点以后不响"
          />
          <DetailField k="重复" v="不重复" muted last />
        </Pocket>
      </Case>
      <Case name="no stitch">
        <Pocket stitch={false}>
          <ListRow title="只有一行" last />
        </Pocket>
      </Case>
      <Case name="tags">
        {(['plain', 'hot', 'quiet', 'good'] as const).map((tone) => (
          <Tag key={tone} text={tone} tone={tone} />
        ))}
      </Case>
      <Case name="empty">
        <EmptyState
          inline
          title="还没有账户"
          body="先加一个常用的，记账时就能选它。"
          actionLabel="加一个账户"
          onAction={open}
        />
      </Case>
      <Case name="rise">
        {Array.from({ length: 10 }, (_, index) => `第 ${index + 1} 块`).map((name, index) => (
          <Rise key={name} index={index}>
            <Pocket stitch={false}>
              <ListRow title={name} last />
            </Pocket>
          </Rise>
        ))}
      </Case>
    </>
  );
}
