/*
 * Renders one thing of the list with its name and note on the left, its worth and day on the
 * right, and a button for further actions. What the right side says comes from `worthOf` and
 * `notedOn`; the row only picks the style and leaves out what is absent.
 */
import { Text, View } from 'react-native';
import type { Asset } from '../../../contract/money';
import { listed, useT } from '../../i18n/i18n';
import { LeavingRow } from '../../ui/listing/LeavingRow';
import { MoreButton } from '../../ui/listing/MoreButton';
import { themedStyles } from '../../ui/theme/tokens';
import { notedOn, worthOf } from './assetFacts';

interface AssetRowProps {
  asset: Asset;
  last: boolean;
  /** It has just been taken off the shelf. */
  leaving: boolean;
  disabled: boolean;
  onMore: () => void;
}

/** A thing on the shelf. */
export function AssetRow({ asset, last, leaving, disabled, onMore }: AssetRowProps) {
  const t = useT();
  // Null leaves the place empty, but a count of 0 is still an object and is shown. Sums of money
  // get the monospaced style, counts left the small one.
  const worth = worthOf(asset);
  // An unknown day is "", and it is compared with "" below so that no bare string becomes a child
  // of the View, since React Native takes text only inside Text.
  const day = notedOn(asset);
  return (
    <LeavingRow last={last} leaving={leaving}>
      <View style={styles.facts}>
        <Text numberOfLines={1} style={styles.name}>
          {asset.name}
        </Text>
        {asset.note ? (
          <Text numberOfLines={1} style={styles.small}>
            {asset.note}
          </Text>
        ) : null}
      </View>
      <View style={styles.right}>
        {worth && <Text style={worth.isMoney ? styles.value : styles.small}>{worth.text}</Text>}
        {day !== '' && <Text style={styles.small}>{day}</Text>}
      </View>
      <MoreButton
        label={listed(t('sh2.asset.more'), asset.name)}
        disabled={disabled}
        onPress={onMore}
      />
    </LeavingRow>
  );
}

const styles = themedStyles((t) => ({
  facts: { flex: 1, gap: 2, paddingVertical: t.space.sm },
  name: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  right: { alignItems: 'flex-end', gap: 2 },
  value: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
