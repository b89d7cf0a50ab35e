/*
 * Shows the proactive item from the shell store with three buttons and renders nothing while there
 * is none. Declining answers the item at once; keeping first creates a case and then answers it as
 * accepted; the third opens the chat and leaves the item in the store. While a case is being
 * created, the other two buttons are disabled so that no second answer can cross the first.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { createCase } from '../../family/cases';
import { useT } from '../../i18n/i18n';
import { serverText } from '../../i18n/serverText';
import { Button } from '../../ui/kit/Button';
import { themedStyles } from '../../ui/theme/tokens';
import { answerProactive } from '../launch/pushes';
import { useShell, useShellState } from '../shell/ShellContext';

/** What fits into the title of a thing to do. */
const LONGEST_TITLE = 120;

/** What the assistant says on her own, and what the user can make of it. */
export function FirstWords() {
  const t = useT();
  const shell = useShell();
  const item = useShellState((state) => state.proactiveItem);
  const [keeping, setKeeping] = useState(false);
  if (!item) return null;
  // Taken now, so that a save under way answers the item it was started for, even if the store
  // holds another by then.
  const { id } = item;
  const body = serverText(item.body);

  async function keep() {
    setKeeping(true);
    try {
      await createCase({ title: body.slice(0, LONGEST_TITLE) });
      // Follows the awaited request on purpose: if that fails, the item is not answered and stays
      // for another try.
      answerProactive(shell, id, 'accepted');
      shell.layers.showHomeToast(t('home.talk.firstKept'));
    } catch {
      shell.layers.showHomeToast(t('home.talk.firstFailed'));
    }
    // Reached after success and failure alike. The component can stay mounted without an item, so
    // a flag left on would lock the buttons of the next one.
    setKeeping(false);
  }

  return (
    <View style={styles.block}>
      <Text numberOfLines={2} style={styles.words}>
        {body}
      </Text>
      <View style={styles.buttons}>
        <Button
          size="sm"
          variant="ghost"
          label={t('home.talk.firstNo')}
          accessibilityLabel={t('home.talk.firstNoSpoken')}
          disabled={keeping}
          onPress={() => answerProactive(shell, id, 'rejected')}
        />
        <Button
          size="sm"
          variant="ghost"
          label={t('home.talk.firstKeep')}
          accessibilityLabel={t('home.talk.firstKeepSpoken')}
          loading={keeping}
          onPress={keep}
        />
        <Button
          size="sm"
          label={t('home.talk.firstYes')}
          accessibilityLabel={t('home.talk.firstYesSpoken')}
          disabled={keeping}
          onPress={() => shell.navigation.openSheet('chat')}
        />
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { alignItems: 'center', gap: t.space.xs },
  words: { fontSize: t.font.md, lineHeight: 20, textAlign: 'center', color: t.text },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
}));
