/*
 * Reads the photos of one entry and, where editable, adds and removes them. It has its own
 * useWrites, so its busy state and its note are apart from those of the page around it: an upload
 * doesn't lock the form, and its failure shows under the photos. After a change the shown data is
 * read again instead of being patched here, and the tiles follow from that read.
 */
import { Text, View } from 'react-native';
import { refreshShown } from '../../../core/net/shown';
import { useSheetRead } from '../../../core/net/useSheetRead';
import { useWrites } from '../../../core/net/useWrites';
import { useT } from '../../../i18n/i18n';
import { pickImage } from '../../../platform/media';
import { AuthImage } from '../../../ui/kit/AuthImage';
import { Icon } from '../../../ui/kit/Icon';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { RemoveBadge } from '../../../ui/kit/RemoveBadge';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { deletePhoto, fetchPhotos, photoUrl, uploadPhoto } from '../../photos';
import { useLedger } from '../useScreen';

interface PhotoStripProps {
  /**
   * Names the entry for the read as well as for each upload and removal, and is the input by which
   * the read tells one entry from another.
   */
  recordId: number;
  /** Photos can be added and removed. */
  editable?: boolean;
}

/**
 * Reaching this number hides both add tiles: with two photos they are offered, with three they are
 * gone until one is removed.
 */
const MOST_PHOTOS = 3;

/** The photos of an entry. What is done with them runs beside whatever else the screen does. */
export function PhotoStrip({ recordId, editable = false }: PhotoStripProps) {
  const t = useT();
  const { host } = useLedger();
  const { data: photos = [] } = useSheetRead(() => fetchPhotos(recordId), host, {
    inputs: String(recordId),
  });
  // One busy flag covers adding and removing, so while either runs, the add tiles and the remove
  // badges are all disabled.
  const { busy, note, setNote, write } = useWrites(host);

  const add = (source: 'camera' | 'gallery') =>
    write(async () => {
      // Picking happens inside write, so the tiles are already disabled while the camera or the
      // gallery is open.
      const image = await pickImage(source);
      // Null means that the pick was called off. Returning here ends the write without an upload,
      // a refresh or a note.
      if (!image) return;
      // It may be there though the answer was lost.
      await uploadPhoto(recordId, image).finally(refreshShown);
      // Reached only when the upload went through; finally passes a failure on, so that write
      // reports the failure text instead.
      setNote(t('rec.photoAdded'));
    }, t('rec.photoUploadFailed'));

  // Other than in add, the refresh follows only a successful removal. It is awaited before the
  // note is set, so the message doesn't come ahead of the new read.
  const remove = (photoId: number) =>
    write(async () => {
      await deletePhoto(recordId, photoId);
      await refreshShown();
      setNote(t('rec.photoRemoved'));
    }, t('rec.photoRemoveFailed'));

  // A function that returns the element, not a component: one declared in here would be a new type
  // on each render and have its tiles mounted afresh.
  const addTile = (label: string, source: 'camera' | 'gallery') => (
    <PressableScale
      accessibilityLabel={label}
      accessibilityState={{ disabled: busy }}
      disabled={busy}
      onPress={() => add(source)}
      style={[styles.tile, styles.add, busy && styles.off]}
    >
      <Icon name={source === 'camera' ? 'camera' : 'album'} size={20} color={tokens.primary} />
      <Text style={styles.addLabel}>{label}</Text>
    </PressableScale>
  );

  // Without photos a read-only strip leaves out its label too. As photos defaults to an empty
  // list, this also holds until the first read has an answer.
  if (!editable && photos.length === 0) return null;
  return (
    <View style={styles.strip}>
      <Text style={styles.label}>{t('rec.photoLabel')}</Text>
      <View style={styles.tiles}>
        {photos.map(({ id }) => (
          <View key={id}>
            <AuthImage url={photoUrl(recordId, id)} resizeMode="cover" style={styles.tile} />
            {editable && (
              <RemoveBadge
                label={t('rec.photoRemoveA11y')}
                disabled={busy}
                onPress={() => remove(id)}
              />
            )}
          </View>
        ))}
        {editable && photos.length < MOST_PHOTOS && (
          <>
            {addTile(busy ? '…' : t('rec.photoCamera'), 'camera')}
            {addTile(t('rec.photoGallery'), 'gallery')}
          </>
        )}
      </View>
      {note !== '' && (
        <Text accessibilityLiveRegion="polite" style={styles.note}>
          {note}
        </Text>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  strip: { gap: t.space.sm },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  tile: { width: 64, height: 64, borderRadius: 10, backgroundColor: t.skeleton },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.primary,
    backgroundColor: 'transparent',
  },
  off: { opacity: t.opacity.disabled },
  addLabel: { fontSize: t.font.xs, lineHeight: 14, textAlign: 'center', color: t.primary },
  note: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
}));
