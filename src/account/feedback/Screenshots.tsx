/*
 * Shows the chosen pictures as tiles, each with a badge to remove it, and a last tile that adds
 * one from the gallery. The list belongs to the parent: this part only hands it changes to make.
 * Picking runs through its own write state, so a failure shows right below the tiles and not with
 * the messages of the sheet.
 */
import { Image, Text, View } from 'react-native';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { type PickedImage, pickImage } from '../../platform/media';
import { PressableScale } from '../../ui/kit/PressableScale';
import { RemoveBadge } from '../../ui/kit/RemoveBadge';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';

/**
 * Applied twice: the add tile is switched off at this number, and the list is cut to it when a
 * picture arrives.
 */
const MOST = 3;
const MAX_SIDE = 1600;

interface ScreenshotsProps {
  shots: PickedImage[];
  /**
   * Takes a function of the current list and not a finished list, because picking takes time and
   * the list may have changed before the picture is there.
   */
  onChange: (change: (shots: PickedImage[]) => PickedImage[]) => void;
  disabled: boolean;
}

/** The pictures that go with a text. */
export function Screenshots({ shots, onChange, disabled }: ScreenshotsProps) {
  const t = useT();
  // Being busy here stops only the adding. The badges go by the parent's flag, so a picture can be
  // removed while another is being picked.
  const { busy, note, write } = useWrites();
  const isFull = shots.length >= MOST;
  const isOff = disabled || busy || isFull;

  const add = () =>
    write(async () => {
      // May give no picture, and then the list stays as it is. Otherwise the new one goes to the
      // end: two in the list become three.
      const shot = await pickImage('gallery', { maxSide: MAX_SIDE });
      if (shot) onChange((now) => [...now, shot].slice(0, MOST));
    }, t('ms.fb.sendFailed'));

  return (
    <View style={styles.block}>
      <View style={styles.tiles}>
        {shots.map((shot, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may stand there twice
          <View key={place}>
            <Image source={{ uri: shot.uri }} resizeMode="cover" style={styles.tile} />
            <RemoveBadge
              label={t('ms.fb.shotsLabel')}
              disabled={disabled}
              onPress={() => onChange((now) => now.filter((one) => one !== shot))}
            />
          </View>
        ))}
        <PressableScale
          accessibilityState={{ disabled: isOff }}
          disabled={isOff}
          onPress={add}
          style={[styles.tile, styles.add, isFull && styles.off]}
        >
          <Text style={styles.addLabel}>{t('ms.fb.addShot')}</Text>
        </PressableScale>
      </View>
      <Text style={textStyles.text}>{t('ms.fb.shotsHint')}</Text>
      {note !== '' && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {note}
        </Text>
      )}
    </View>
  );
}

/**
 * The add tile takes the tile style first and its own after it, so the order in the style array
 * matters: its own width lets a long label widen the tile beyond 72, and the transparent
 * background replaces the grey one.
 */
const styles = themedStyles((t) => ({
  block: { gap: t.space.sm },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.md },
  tile: { width: 72, height: 72, borderRadius: 10, backgroundColor: t.skeleton },
  add: {
    width: 'auto',
    minWidth: 72,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: t.space.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.primary,
    backgroundColor: 'transparent',
  },
  off: { opacity: t.opacity.disabled },
  addLabel: { fontSize: t.font.xs, lineHeight: 15, textAlign: 'center', color: t.primary },
  error: { fontSize: t.font.sm, color: t.expense },
}));
