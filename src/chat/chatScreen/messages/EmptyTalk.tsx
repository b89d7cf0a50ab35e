/*
 * Fills an empty talk with her figure, a title, a short text and three chips with ready-made
 * lines. A press on a chip counts the tap and sends its line through turns.sendDraft, as if the
 * user had written it.
 */
import { Text, View } from 'react-native';
import { noteTap } from '../../../core/telemetry/counting';
import { useT } from '../../../i18n/i18n';
import { Chip } from '../../../ui/kit/Chip';
import { PemmoSvg } from '../../../ui/mascot/PemmoSvg';
import { themedStyles } from '../../../ui/theme/tokens';
import { useChat } from '../ChatContext';

/** What stands where nothing has been said, with a few ways to begin. */
export function EmptyTalk() {
  const t = useT();
  const { turns } = useChat();

  // The line sent is the chip's label itself, so it goes out in the language on display. The label
  // is also the chip's key, so the three translations must differ from one another. Counting isn't
  // awaited and can't hold up the sending.
  function begin(line: string) {
    void noteTap('chat', 'chip');
    turns.sendDraft(line);
  }

  return (
    <View style={styles.place}>
      <PemmoSvg size={92} dropShadow={false} />
      <Text style={styles.title}>{t('chat.page.emptyTitle')}</Text>
      <Text style={styles.body}>{t('chat.page.emptyBody')}</Text>
      <View style={styles.chips}>
        {[t('chat.page.s0'), t('chat.page.s1'), t('chat.page.s2')].map((line) => (
          <Chip key={line} label={line} onPress={() => begin(line)} />
        ))}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  place: { alignItems: 'center', gap: t.space.sm, paddingTop: 56, paddingBottom: t.space.xl },
  title: {
    marginTop: t.space.sm,
    fontSize: t.font.lg,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  body: {
    maxWidth: 280,
    textAlign: 'center',
    fontSize: t.font.base,
    lineHeight: 20,
    color: t.textSub,
  },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: t.space.sm,
    marginTop: t.space.md,
  },
}));
