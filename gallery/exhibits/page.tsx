import { useState } from 'react';
import { View } from 'react-native';
import { toast } from '../../src/ui/kit/toast';
import { Card } from '../../src/ui/page/Card';
import { CTitle } from '../../src/ui/page/CardHeader';
import { EmptyLine } from '../../src/ui/page/EmptyLine';
import { ErrLine } from '../../src/ui/page/ErrLine';
import { FamRow } from '../../src/ui/page/FamRow';
import { Loading } from '../../src/ui/page/Loading';
import { MiniList } from '../../src/ui/page/MiniList';
import { PageRow } from '../../src/ui/page/PageRow';
import { PushRow } from '../../src/ui/page/PushRow';
import { SetRow } from '../../src/ui/page/SetRow';
import { StatStrip } from '../../src/ui/page/StatStrip';
import { shellStyles } from '../../src/ui/page/shellStyles';
import { Tabs } from '../../src/ui/page/Tabs';
import { useTheme } from '../../src/ui/theme/ThemeProvider';

const ACCOUNTS = '账户余额';
const PEOPLE = '家里的人';

const open = () => toast('打开');

export default function PageExhibit() {
  const { palette } = useTheme();
  const [on, setOn] = useState(true);
  const [tab, setTab] = useState('分类');
  return (
    <View style={[shellStyles.page, { margin: -16 }]}>
      <StatStrip
        items={[
          { k: '本月结余', v: '¥8,240.50', tone: 'bl' },
          { k: '支出', v: '¥12,345.00', tone: 'exp' },
          { k: '收入', v: '¥1,020,585.50', tone: 'inc' },
        ]}
      />
      <Card>
        <CTitle action="全部 ›" onAction={open}>
          {ACCOUNTS}
        </CTitle>
        <MiniList
          rows={[
            { label: '招商银行', value: '¥20,000.00', onPress: open },
            { label: '信用卡', value: '-¥1,200.00', tone: 'mute', onPress: open },
            { label: '工资', value: '¥9,800.00', tone: 'inc' },
            {
              label: '一条名字非常非常长长到一行放不下的作废记录',
              value: '¥35.00',
              tone: 'exp',
              struck: true,
            },
          ]}
        />
      </Card>
      <Tabs
        choices={['金额', '分类', '每日'].map((value) => ({ value, label: value }))}
        value={tab}
        onChange={setTab}
      />
      <Card>
        <CTitle>{PEOPLE}</CTitle>
        <FamRow m={{ nickname: '小林', role: 'owner', isSelf: true }} />
        <FamRow m={{ username: 'chen_2020', role: 'member' }} />
        <FamRow m={{}} last />
      </Card>
      <Card>
        <PushRow
          label="到点提醒"
          sub="到了时间就响一声，锁屏也看得见"
          on={on}
          color={palette.primary}
          onPress={() => setOn(!on)}
        />
        <PushRow
          label="每日小结"
          sub="晚上九点"
          on={false}
          busy
          color={palette.primary}
          onPress={open}
          last
        />
      </Card>
      <Card>
        <SetRow label="家庭设置" value="额度、安静时段" onPress={open} />
        <SetRow label="版本" last />
      </Card>
      <Card padding="none">
        <PageRow title="交水电费" subtitle="每月 5 号" value="¥320.00" chevron onPress={open} />
        <PageRow title="A row whose title is far too long for the line it has" value="1" last />
      </Card>
      <Card>
        <ErrLine text="网络不太好，家里的数据没读到" onRetry={open} />
        <Loading />
        <EmptyLine text="这几天还没有支出" />
      </Card>
    </View>
  );
}
