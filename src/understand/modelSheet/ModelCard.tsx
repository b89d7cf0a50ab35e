/*
 * Shows one on-device model as a card whose action follows from its state: a progress bar while
 * its installation runs, a delete action once it is installed, otherwise a download button. The
 * card keeps no state of its own. Progress and failures are looked up by kind in the installs it
 * is given, and presses go back to the parent through callbacks.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../i18n/i18n';
import type { InstalledModel } from '../../platform/ocrModel';
import { Button } from '../../ui/kit/Button';
import { DangerAction } from '../../ui/kit/DangerAction';
import { StitchBar } from '../../ui/kit/StitchBar';
import { Banner } from '../../ui/listing/Banner';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { CARDS, type CardKind, percentOf, sizeText } from './models';
import type { Installs } from './useInstalls';

interface ModelCardProps {
  kind: CardKind;
  /**
   * Null while the model isn't on the phone. A running installation takes precedence over it in
   * what the card shows.
   */
  installed: InstalledModel | null;
  /** How much there is to download. */
  size: string;
  /**
   * Holds progress and failures by kind, of which the card reads just the entries of its own.
   */
  installs: Installs;
  /** Why it can't be downloaded now. */
  hindrance: string | null;
  /**
   * Turns off whichever button is shown; a hindrance turns off the download button as well.
   */
  disabled: boolean;
  onInstall: () => void;
  onRemove: () => void;
}

/** A model with the one thing that can be done with it now: download it or delete it. */
export function ModelCard(props: ModelCardProps) {
  const { kind, installed, size, installs, hindrance, disabled, onInstall, onRemove } = props;
  const t = useT();
  const title = t(CARDS[kind].title);
  // Zeros stand in until progress is reported, so the bar starts at 0% and the text shows size in
  // place of the unknown total.
  const progress = installs.progress[kind] ?? { bytes: 0, total: 0 };
  // Shown below the card's action in whatever state it is, so a failed download has its reason
  // next to the button for another try.
  const failure = installs.failures[kind];
  // All bytes are there while the installation still runs, so the text changes to verifying.
  // Asking for a total above 0 keeps 0 of 0 bytes from counting as loaded.
  const isLoaded = progress.total > 0 && progress.bytes >= progress.total;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Text style={[styles.badge, installed && styles.installed]}>
          {installed
            ? fill(t('ms.model.installedLine'), {
                size: sizeText(installed.size),
                v: installed.version || '—',
              })
            : t('ms.model.notInstalled')}
        </Text>
      </View>
      <Text style={styles.text}>{t(CARDS[kind].blurb)}</Text>
      {installs.isRunning(kind) ? (
        <>
          <StitchBar mode="length" track value={percentOf(progress)} />
          <Text style={styles.text}>
            {isLoaded
              ? t('ms.model.verifying')
              : `${percentOf(progress)}% · ${sizeText(progress.bytes)} / ${progress.total > 0 ? sizeText(progress.total) : size}`}
          </Text>
        </>
      ) : installed ? (
        <DangerAction
          label={t('ms.model.remove')}
          confirmText={title}
          disabled={disabled}
          onPress={onRemove}
          style={styles.remove}
        />
      ) : (
        <>
          <Button
            block
            size="lg"
            label={fill(t('ms.model.downloadBtn'), { size })}
            disabled={disabled || hindrance !== null}
            onPress={onInstall}
          />
          {hindrance && <Text style={styles.text}>{hindrance}</Text>}
        </>
      )}
      {failure && <Banner tone="danger" text={failure} />}
    </Card>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.sm },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: t.space.sm },
  title: { flexGrow: 1, fontSize: t.font.md, fontWeight: t.weight.semibold, color: t.text },
  badge: { fontSize: t.font.sm, color: t.textSub },
  installed: { color: t.okText },
  text: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  remove: { alignSelf: 'flex-start', paddingHorizontal: 0 },
}));
