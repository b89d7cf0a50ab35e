/*
 * Edits a list of short texts, one input per row, for either of two fields of the profile. The
 * rows live in local state from the moment the editor mounts, and nothing leaves it until `save`
 * passes the cleaned list to `onSave`. `name` chooses both the title and the field that is
 * written.
 */
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Input } from '../../ui/kit/Input';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { EditorFoot } from './EditorFoot';
import type { EditorProps } from './EditorProps';

const MOST_LINES = 40;
const MOST_LETTERS = 30;

interface LinesEditorProps extends EditorProps {
  name: 'bottoms' | 'taboos';
  lines: readonly string[];
}

/** What she must not do, or must not speak of, a line each. */
export function LinesEditor({ name, lines, ...foot }: LinesEditorProps) {
  const t = useT();
  // Gives each row an identity of its own. Texts may repeat and positions shift when a row is
  // removed, so neither would keep an input tied to its row.
  const ids = useRef(0);
  const withId = (text: string) => {
    ids.current += 1;
    return { id: ids.current, text };
  };
  // Taken from `lines` on mounting only; a later change of the prop doesn't reach what is being
  // typed. An empty list starts with one blank row, so there is something to type in.
  const [rows, setRows] = useState(() => (lines.length > 0 ? lines : ['']).map(withId));
  const { busy } = foot.writes;
  const title = t(name === 'bottoms' ? 'ms.rel.bottomTitle' : 'ms.rel.tabooTitle');
  // `>=` and not `===`, so a list that arrives with more than 40 lines counts as full too.
  const isFull = rows.length >= MOST_LINES;

  const type = (id: number, text: string) =>
    setRows(rows.map((row) => (row.id === id ? { id, text } : row)));
  // Trims each line and drops the blank ones: ' a ' and '  ' become just 'a'. If no line is left,
  // an empty list is sent, which clears the field.
  const save = () => foot.onSave({ [name]: rows.map(({ text }) => text.trim()).filter(Boolean) });

  return (
    <>
      {rows.map(({ id, text }, index) => (
        <View key={id} style={styles.row}>
          <View style={styles.field}>
            <Input
              value={text}
              onChangeText={(typed) => type(id, typed)}
              accessibilityLabel={`${title} ${index + 1}`}
              maxLength={MOST_LETTERS}
              editable={!busy}
            />
          </View>
          <PressableScale
            accessibilityLabel={listed(t('ms.rel.del'), text || index + 1)}
            disabled={busy}
            onPress={() => setRows(rows.filter((row) => row.id !== id))}
            style={styles.remove}
          >
            <Text style={styles.removeLabel}>{t('ms.rel.del')}</Text>
          </PressableScale>
        </View>
      ))}
      <Button
        variant="ghost"
        flush="left"
        label={isFull ? t('ms.rel.maxItems') : `＋ ${t('ms.rel.addOne')}`}
        disabled={busy || isFull}
        onPress={() => setRows([...rows, withId('')])}
        style={styles.add}
      />
      <EditorFoot {...foot} onSave={save} />
    </>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1 },
  remove: { minWidth: 44, height: 44, justifyContent: 'center', paddingLeft: t.space.md },
  removeLabel: { fontSize: t.font.base, color: t.textSub },
  add: { alignSelf: 'flex-start' },
}));
