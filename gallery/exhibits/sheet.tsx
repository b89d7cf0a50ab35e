import { useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { ActionSheet } from '../../src/ui/kit/ActionSheet';
import { BottomPaper } from '../../src/ui/kit/BottomPaper';
import { Button } from '../../src/ui/kit/Button';
import { ask } from '../../src/ui/kit/Dialog';
import { FormField } from '../../src/ui/kit/FormField';
import { PushPage } from '../../src/ui/kit/PushPage';
import { Sheet } from '../../src/ui/kit/Sheet';
import { toast } from '../../src/ui/kit/toast';
import { themedStyles } from '../../src/ui/theme/tokens';

const LINES = Array.from(
  { length: 40 },
  (_, index) => `第 ${index + 1} 行 · 超市买菜 ¥${index * 7}.00`,
);

type Layer = 'sheet' | 'detail' | 'paper' | 'page' | 'choice' | 'held';

/** A sheet with every layer that can lie over it. */
export default function SheetExhibit() {
  const [open, setOpen] = useState<ReadonlySet<Layer>>(new Set());
  const [picked, setPicked] = useState('');
  const [note, setNote] = useState('');

  function set(layer: Layer, shown: boolean) {
    setOpen((before) => {
      const next = new Set(before);
      if (shown) next.add(layer);
      else next.delete(layer);
      return next;
    });
  }

  async function askToDelete() {
    const yes = await ask({
      title: '要删掉这笔吗？',
      message: '删除后无法恢复，我们不会留副本。',
      confirm: '删掉',
      cancel: '算了',
      danger: true,
    });
    toast(yes ? '删掉了' : '留着了', { tone: yes ? 'success' : 'default' });
  }

  return (
    <>
      <Button label="打开面板" onPress={() => set('sheet', true)} />
      <Button label="不肯关的面板" variant="secondary" onPress={() => set('held', true)} />
      <Button label="问一句" variant="secondary" onPress={askToDelete} />

      <Sheet
        visible={open.has('sheet')}
        title="家庭预算"
        subtitle="这个月还能花多少"
        onBack
        onClose={() => set('sheet', false)}
        overlay={
          <>
            <PushPage
              visible={open.has('page')}
              title="建一个存钱罐"
              subtitle="先选模板，再填这一套"
              onBack={() => set('page', false)}
            >
              <ScrollView contentContainerStyle={styles.form}>
                <Text style={styles.line}>一整页表单</Text>
                <Button label="在这页上开小纸" onPress={() => set('paper', true)} />
              </ScrollView>
            </PushPage>
            <BottomPaper
              visible={open.has('paper')}
              title="还一笔"
              onClose={() => set('paper', false)}
              onClosed={() => toast('小纸收好了')}
            >
              <Text style={styles.line}>写下还了多少，余额会跟着变。</Text>
              <Button block label="记下" onPress={() => set('paper', false)} />
            </BottomPaper>
          </>
        }
      >
        <Button label="小纸" onPress={() => set('paper', true)} />
        <Button label="整页" onPress={() => set('page', true)} />
        <Button label="选一个" onPress={() => set('choice', true)} />
        <Button label="再开一个面板" onPress={() => set('detail', true)} />
        <Button label="提示" onPress={() => toast('这句在面板上面', { tone: 'error' })} />
        <Button label="问一句" variant="danger" onPress={askToDelete} />
        <Text style={styles.line}>{picked}</Text>
        {LINES.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
        <FormField label="备注" value={note} onChangeText={setNote} />
      </Sheet>

      <Sheet
        visible={open.has('detail')}
        title="A second sheet with a title that is far too long for one line"
        onClose={() => set('detail', false)}
      >
        <Text style={styles.line}>先关这个，再关下面那个。</Text>
      </Sheet>

      <Sheet visible={open.has('held')} title="不肯关" onClose={() => toast('还没写完呢')}>
        <Button label="好了，关吧" onPress={() => set('held', false)} />
      </Sheet>

      <ActionSheet
        visible={open.has('choice')}
        title="还一笔"
        subtitle="要还哪一笔？"
        items={[
          { key: 'lin', label: '林阿姨 · ¥1,200.00' },
          { key: 'chen', label: '陈叔 · ¥300.00', icon: 'wallet' },
          { key: 'gone', label: '已经还清', disabled: true },
          { key: 'drop', label: '都不还了', danger: true, icon: 'close' },
        ]}
        onPick={(key) => {
          setPicked(key);
          set('choice', false);
        }}
        onClose={() => set('choice', false)}
      />
    </>
  );
}

const styles = themedStyles((t) => ({
  form: { padding: t.space.lg, gap: t.space.md },
  line: { fontSize: t.font.md, lineHeight: 22, color: t.text },
}));
