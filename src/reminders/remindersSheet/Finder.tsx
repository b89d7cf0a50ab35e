/*
 * Draws the controls that narrow the list: chips for the state, a strip for the chosen day and a
 * search box. It keeps no state of its own. Each control hands onChange just the field that it
 * changes, and the owner merges that into the view which comes back as a prop. The day strip
 * appears while a day is set, so a day can be cleared here but not picked.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { Input } from '../../ui/kit/Input';
import { PressableScale } from '../../ui/kit/PressableScale';
import { ChipField } from '../../ui/listing/ChipField';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { countsOf, countText, type ReminderLists, type View as ShownView, TABS } from './lists';

interface FinderProps {
  lists: ReminderLists;
  view: ShownView;
  /**
   * Gets a part of the view; fields that are left out must keep their value.
   */
  onChange: (changes: Partial<ShownView>) => void;
}

/**
 * Needs a key for each value in TABS, since the chips look their label up here.
 */
const LABELS = {
  all: 'ms.rem.tabAll',
  pending: 'ms.rem.tabPending',
  done: 'ms.rem.tabDone',
  cancelled: 'ms.rem.tabCancelled',
};

/** Chooses which reminders show: by their state, their day and their title. */
export function Finder({ lists, view, onChange }: FinderProps) {
  const t = useT();
  // Counted before day and search narrow anything, so the numbers stand still while somebody
  // types. With 3 open and 50 done ones the chips say 3 for pending and 50+ for both done and all.
  const counts = countsOf(lists);
  const { tab, day, search } = view;
  return (
    <>
      <ChipField
        choices={TABS.map((value) => ({
          value,
          label: fill(t(LABELS[value]), { n: countText(counts[value]) }),
        }))}
        value={tab}
        onChange={(next) => onChange({ tab: next })}
      />
      {day && (
        <View style={styles.day}>
          <Text style={styles.dayText}>{fill(t('ms.rem.focusDay'), { d: day.slice(5) })}</Text>
          <PressableScale
            accessibilityLabel={t('ms.rem.focusClear')}
            onPress={() => onChange({ day: null })}
            style={styles.clear}
          >
            <Icon name="close" size={16} color={tokens.primary} />
          </PressableScale>
        </View>
      )}
      <Input
        kind="search"
        clear
        value={search}
        onChangeText={(text) => onChange({ search: text })}
        placeholder={t('ms.rem.searchPh')}
        accessibilityLabel={t('ms.rem.searchPh')}
      />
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
  dayText: { fontSize: t.font.base, lineHeight: 18, color: t.primary },
  clear: { width: 40, height: 36, alignItems: 'center', justifyContent: 'center' },
}));
