/*
 * Draws the mascot, the title and the button that opens or closes the search, with the search
 * field below while it is open. The page owns the query, and its one value holds two facts: null
 * means closed, and a string, even an empty one, means open. Button and field both report through
 * `onChange`, so they can't disagree.
 */
import { Pressable, Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import { Icon } from '../../ui/kit/Icon';
import { Input } from '../../ui/kit/Input';
import { Rise } from '../../ui/kit/Rise';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoSvg } from '../../ui/mascot/PemmoSvg';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface HeadProps {
  /** Since the family knows the mascot; 0 when that isn't to be told. */
  days: number;
  /** What is looked for; null while the search is closed. */
  query: string | null;
  /**
   * The button sends an empty string to open the search and null to close it, which also drops the
   * word; the field sends what is typed.
   */
  onChange: (query: string | null) => void;
}

/** What the page is, and the search through its drawers. */
export function Head({ days, query, onChange }: HeadProps) {
  const t = useT();
  // Compared with null and not tested for truth, because an empty string is an open search in
  // which nothing is typed yet. Otherwise the field would vanish as soon as it was cleared.
  const searching = query !== null;
  return (
    <>
      <Rise>
        <View style={styles.head}>
          <PemmoSvg size={48} dropShadow={false} viewBox="120 70 784 784" />
          <View style={styles.texts}>
            <Text accessibilityRole="header" style={styles.title}>
              {t('pg.mine.head')}
            </Text>
            {days > 0 && (
              <Text style={textStyles.text}>{fill(t('pg.mine.headSub'), { n: days })}</Text>
            )}
          </View>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('pg.mine.searchOpen')}
            accessibilityState={{ expanded: searching }}
            onPress={() => onChange(searching ? null : '')}
            style={styles.search}
          >
            <Icon name={searching ? 'close' : 'search'} size={22} color={tokens.textSub} />
          </Pressable>
        </View>
      </Rise>
      {searching && (
        <Input
          autoFocus
          clear
          kind="search"
          accessibilityLabel={t('pg.mine.searchOpen')}
          placeholder={t('pg.mine.search')}
          maxLength={60}
          value={query}
          onChangeText={onChange}
        />
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.xl, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  // The icon ends where the cards under it do.
  search: {
    minWidth: 44,
    minHeight: 44,
    marginRight: -11,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));
