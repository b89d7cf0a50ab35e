/*
 * Draws the search field and the way out of it. Typing changes only searchText in the screen's
 * store; submitting passes the trimmed text to screen.filter as the remark, which is what the list
 * is narrowed by.
 */
import { Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { Input } from '../../../ui/kit/Input';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { themedStyles } from '../../../ui/theme/tokens';
import { useScreen, useScreenState } from '../useScreen';

/** Looks for entries by their remark once the text is submitted. */
export function SearchBar() {
  const t = useT();
  const screen = useScreen();
  const text = useScreenState((state) => state.searchText);

  // The draft and the applied remark are two values, so both are emptied: with the remark left in
  // place, the list would stay narrowed after the bar has closed.
  function giveUp() {
    screen.store.setState({ searchOpen: false, searchText: '' });
    screen.filter({ remark: '' });
  }

  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Input
          autoFocus
          kind="search"
          returnKeyType="search"
          placeholder={t('rec.searchPlaceholder')}
          value={text}
          onChangeText={(searchText) => screen.store.setState({ searchText })}
          onSubmitEditing={() => screen.filter({ remark: text.trim() })}
        />
      </View>
      <PressableScale accessibilityLabel={t('rec.cancel')} onPress={giveUp} style={styles.cancel}>
        <Text style={styles.cancelLabel}>{t('rec.cancel')}</Text>
      </PressableScale>
    </View>
  );
}

/**
 * The negative margin of cancel offsets its padding, so the touch area grows by 10 on each side
 * without moving its neighbours.
 */
const styles = themedStyles((t) => ({
  bar: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  field: { flex: 1 },
  cancel: { padding: 10, margin: -10 },
  cancelLabel: { fontSize: t.font.md, color: t.primary },
}));
