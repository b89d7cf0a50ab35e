import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { EaseTo } from '../../ui/kit/EaseTo';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { notedOn, worthOf } from './assetFacts';
import type { Asset } from './service';

export const LEAVE_MS = 180;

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
  const worth = worthOf(asset);
  const day = notedOn(asset);
  return (
    <EaseTo
      look={{ opacity: leaving ? 0 : 1 }}
      duration={LEAVE_MS}
      style={[styles.row, !last && styles.divided]}
    >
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
      <PressableScale
        accessibilityLabel={`${t('sh2.asset.more')}，${asset.name}`}
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={onMore}
        style={[styles.more, disabled && styles.off]}
      >
        <Text style={styles.dots}>⋯</Text>
      </PressableScale>
    </EaseTo>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    minHeight: 60,
    paddingLeft: t.space.lg,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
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
  more: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: t.opacity.disabled },
  dots: { fontSize: t.font.lg, color: t.textSub },
}));
