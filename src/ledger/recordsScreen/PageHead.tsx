/*
 * Draws the title with a line beneath it that tells which days, book and number of entries are
 * listed, and the buttons for search and menu. The buttons do no more than set `searchOpen` and
 * `menuOpen` in the shared state; other components read these and show what belongs to them.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { LayerHeader } from '../../ui/kit/LayerHeader';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { daysListed } from './filters';
import { useMonthCount, useScreen, useScreenState } from './useScreen';

/** The head of the page: which entries these are, the search and the menu. */
export function PageHead({ onBack }: { onBack: () => void }) {
  const t = useT();
  const { store } = useScreen();
  const count = useMonthCount();
  const filters = useScreenState((state) => state.filters);
  const searchOpen = useScreenState((state) => state.searchOpen);
  // Parts that do not apply are false and get filtered out before joining. The count is compared
  // with null, not tested for truth, so that 0 is still shown and just an unknown count is left
  // out.
  const subtitle = [
    daysListed(filters),
    filters.book === 'shop' && t('rec.bookShop'),
    count !== null && `${count}${t('rec.int.unit', count)}`,
  ];
  return (
    <LayerHeader
      title={t('rec.title')}
      subtitle={subtitle.filter(Boolean).join(' · ')}
      back={{ label: t('rec.back'), onPress: onBack }}
      right={
        <View style={styles.actions}>
          <PressableScale
            accessibilityLabel={t('rec.searchA11y')}
            accessibilityState={{ expanded: searchOpen }}
            onPress={() => store.setState(({ searchOpen }) => ({ searchOpen: !searchOpen }))}
            style={styles.action}
          >
            <Icon name="search" />
          </PressableScale>
          <PressableScale
            accessibilityLabel={t('rec.more')}
            onPress={() => store.setState({ menuOpen: true })}
            style={styles.action}
          >
            <Text style={styles.dots}>⋯</Text>
          </PressableScale>
        </View>
      }
    />
  );
}

/**
 * Each button is 44 wide for the finger, more than its sign needs; the negative margin moves the
 * row outwards by 10 to make up for the empty rim.
 */
const styles = themedStyles((t) => ({
  actions: { flexDirection: 'row', marginRight: -10 },
  action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dots: { fontSize: t.font.xl, color: t.primary },
}));
