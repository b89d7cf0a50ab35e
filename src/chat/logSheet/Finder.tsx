/*
 * Edits the search text and the day filter of a log view, but does not filter the list itself. The
 * view belongs to the parent: each change is handed up as a whole new view, and the row with the
 * day appears only while a day is set.
 */
import { Text, View } from 'react-native';
import { shortDay } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { Input } from '../../ui/kit/Input';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import type { ChatLogEntry } from '../log/chatLog';
import { dayKeyOf } from '../log/days';
import type { LogView } from './shownEntries';

interface FinderProps {
  entries: readonly ChatLogEntry[];
  view: LogView;
  /**
   * Gets the complete view. The old one is spread in first, so typing keeps the day and clearing
   * the day keeps the search text.
   */
  onChange: (view: LogView) => void;
}

/** Finds entries by their words, and says of which day they are. */
export function Finder({ entries, view, onChange }: FinderProps) {
  const t = useT();
  const { query, day } = view;
  // Counts by day alone and leaves the query out, so the number does not shrink while the user
  // types. With no day set it is not shown.
  const n = entries.filter(({ at }) => dayKeyOf(at) === day).length;
  // A day without entries gets a wording of its own; `n` is passed to fill in both cases.
  const words = t(n > 0 ? 'ms.chatlog.focusDayN' : 'ms.chatlog.focusDay');
  return (
    <>
      <Input
        kind="search"
        clear
        value={query}
        onChangeText={(text) => onChange({ ...view, query: text })}
        placeholder={t('ms.chatlog.searchPh')}
        accessibilityLabel={t('ms.chatlog.searchPh')}
      />
      {day && (
        <View style={styles.day}>
          <Text style={styles.text}>{fill(words, { d: shortDay(day), n })}</Text>
          <PressableScale
            accessibilityLabel={t('ms.chatlog.focusClear')}
            onPress={() => onChange({ ...view, day: null })}
            style={styles.clear}
          >
            <Icon name="close" size={16} color={tokens.primary} />
          </PressableScale>
        </View>
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    paddingLeft: t.space.md,
    borderRadius: 999,
    backgroundColor: t.primarySoft,
  },
  text: { fontSize: t.font.base, lineHeight: 18, color: t.primary },
  clear: { width: 40, height: 36, alignItems: 'center', justifyContent: 'center' },
}));
