/*
 * Holds the text of one line until it is said, by the button, the keyboard or a sample. All three
 * ways end in `say`, which trims the line, empties the box and hands the line on. While offline
 * nothing can be typed or said.
 */
import { type Ref, useState } from 'react';
import { type TextInput, View } from 'react-native';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Chip } from '../../ui/kit/Chip';
import { Input } from '../../ui/kit/Input';
import { themedStyles } from '../../ui/theme/tokens';

interface SayBoxProps {
  /**
   * Comes from the page, whose empty list has a button that puts the focus into this box.
   */
  input: Ref<TextInput>;
  /** Receives a line that isn't empty. */
  onSay: (line: string) => void;
}

/**
 * Keys and not texts, so a sample is said in the language in which it is shown.
 */
const SAMPLES = ['pg.add.sample0', 'pg.add.sample1', 'pg.add.sample2'];

/** Takes one line about something to remember, or a sample of one. */
export function SayBox({ input, onSay }: SayBoxProps) {
  const t = useT();
  const online = useOnline();
  const [text, setText] = useState('');

  function say(line: string) {
    // Sending from the keyboard doesn't pass the button and its `disabled`, so both conditions are
    // checked here again.
    if (!online || !line.trim()) return;
    // Also drops a half-written line when a sample is pressed. What is said comes from `line`, so
    // emptying the box doesn't affect it.
    setText('');
    onSay(line.trim());
  }

  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <View style={styles.field}>
          <Input
            ref={input}
            value={text}
            onChangeText={setText}
            accessibilityLabel={t('pg.add.inputPh')}
            placeholder={t('pg.add.inputPh')}
            maxLength={80}
            returnKeyType="send"
            editable={online}
            onSubmitEditing={() => say(text)}
          />
        </View>
        <Button
          label={t('pg.add.send')}
          disabled={!online || !text.trim()}
          onPress={() => say(text)}
          style={styles.send}
        />
      </View>
      <View style={styles.samples}>
        {SAMPLES.map((key) => (
          <Chip key={key} label={t(key)} disabled={!online} onPress={() => say(t(key))} />
        ))}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.sm },
  line: { flexDirection: 'row', gap: t.space.sm },
  field: { flex: 1 },
  send: { minHeight: 44 },
  samples: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
}));
