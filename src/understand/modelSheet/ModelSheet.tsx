/*
 * Lists the models that run on the phone and lets the user download or delete them. What
 * fetchModels returns decides which cards appear and gives each its size and the reason it can't
 * be downloaded. Downloads run through useInstalls, deletions through useSheetWrites once a
 * question is confirmed. The question in front of the sheet and the consent to mobile data are the
 * two pieces of state kept here, and both shape what the cards may do.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { useOnline } from '../../core/net/connection';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import { fill, useT } from '../../i18n/i18n';
import type { DownloadProgress } from '../../platform/ocrModel';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { StitchBar } from '../../ui/kit/StitchBar';
import { AskPaper } from '../../ui/listing/AskPaper';
import { GroupHead } from '../../ui/listing/Group';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { canUseIntent2B, hasLanguageModels, removeModel } from '../models/languageModels';
import { MODEL_KINDS, type ModelKind, withinRollout } from '../models/manifest';
import { hasOcrModelModule } from '../models/textModel';
import { releaseOcrModels } from '../photo/recognizeText';
import { ModelCard } from './ModelCard';
import {
  CARDS,
  type CardKind,
  downloadSize,
  fetchModels,
  type Models,
  percentOf,
  SHORT_NAMES,
  sizeText,
} from './models';
import { useInstalls } from './useInstalls';

interface ModelSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** How far the download of a language model has come. */
function Total({ kind, progress }: { kind: ModelKind; progress: DownloadProgress | undefined }) {
  const t = useT();
  const percent = progress ? percentOf(progress) : 0;
  return (
    <Card style={{ gap: 8 }}>
      <Text style={textStyles.text}>
        {fill(t('ms.model.totalProgress'), {
          name: t(SHORT_NAMES[kind]),
          n: percent,
          m: kind === 'intent2b' ? 1 : 2,
        })}
      </Text>
      <StitchBar mode="length" track value={percent} />
    </Card>
  );
}

/** The models that run on the phone itself: what is installed, to be downloaded or deleted. */
export const ModelSheet = (props: ModelSheetProps) => props.visible && <Shelf {...props} />;

/**
 * Mounted only while the sheet is visible, so closing it drops the open question and the consent
 * to mobile data, and the next opening starts without them.
 */
function Shelf(props: ModelSheetProps) {
  const t = useT();
  const online = useOnline();
  const list = useSheetRead(fetchModels, props);
  // Its busy flag and its one tip are shared by deletions and installations: a new tip replaces
  // the one before.
  const writes = useSheetWrites(props);
  const installs = useInstalls(list.refresh);
  // Lifts the Wi-Fi hindrance from the cards and goes along to installs.install, so both have to
  // see the same value.
  const [cellular, setCellular] = useState(false);
  // Either the question about mobile data, or the kind whose deletion is to be confirmed; null
  // when nothing is asked.
  const [asked, setAsked] = useState<'cellular' | CardKind | null>(null);
  // Does nothing while a write is busy, so the question stays in place until a running deletion
  // has ended.
  const close = () => !writes.busy && setAsked(null);
  // A page runs no language models, and doesn't know what it is connected by.
  const forLanguage = hasLanguageModels();
  // The first language model that is being installed, in the order of MODEL_KINDS. The ocr model
  // is not one of them, so its download holds up no other.
  const loading = MODEL_KINDS.find(installs.isRunning);

  async function install(kind: CardKind, { manifest }: Models) {
    // Removes the tip of an earlier action, which would otherwise stand there during the new
    // download.
    writes.setTip(null);
    // An installation that didn't succeed ends here, without a success tip and without telling the
    // host of a change.
    if (!(await installs.install(kind, manifest, cellular))) return;
    const text = t(kind === 'ocr' ? 'ms.ocr.installed' : 'ms.model.installed');
    writes.setTip({ text, refused: false });
    props.onChanged?.();
    await list.refresh();
  }

  const remove = (kind: CardKind) =>
    writes.save(async () => {
      // Either call may report by its result that nothing was deleted. Throwing hands that to save
      // as a failure and skips setAsked, so the question stays open.
      const gone = await (kind === 'ocr' ? releaseOcrModels() : removeModel(kind));
      if (!gone) throw new Error(t('ms.model.removeFailed'));
      setAsked(null);
    }, t('ms.model.removed'));

  /** Why a model can't be downloaded now. */
  function hindranceOf(kind: CardKind, { manifest, status }: Models): string | null {
    // The order decides which reason is shown. Without a manifest no model can be downloaded, so
    // that comes before the rollout, the other download and the connection.
    if (!manifest) return t('ms.model.noManifest');
    // The rollout and the limit of one download at a time concern language models; ocr goes
    // straight on to the connection.
    if (kind !== 'ocr') {
      if (!withinRollout(status.bucket, manifest.rollout)) return t('ms.model.notInRollout');
      if (loading) return t('ms.model.anotherDownloading');
    }
    // This holds for ocr too: where language models can run, it also waits for Wi-Fi or the
    // consent.
    return forLanguage && !status.wifi && !cellular ? t('ms.model.wifiShort') : null;
  }

  /** Nothing is deleted while a model is on its way. */
  const isInstalling = MODEL_KINDS.some((kind) => installs.started.includes(kind));

  // The disabled flag depends on what the button does. For an installed model it deletes, which
  // needs no connection but waits for a busy write and, with language models, for a started
  // installation. For a missing model it downloads, which needs a connection.
  const cardOf = (kind: CardKind, models: Models) => (
    <ModelCard
      key={kind}
      kind={kind}
      installed={models.installed[kind]}
      size={downloadSize(models.manifest, kind)}
      installs={installs}
      hindrance={hindranceOf(kind, models)}
      disabled={models.installed[kind] ? writes.busy || (kind !== 'ocr' && isInstalling) : !online}
      onInstall={() => void install(kind, models)}
      onRemove={() => writes.begin(() => setAsked(kind))}
    />
  );

  function removalOf(kind: CardKind) {
    // The installed size comes first, being what the deletion frees. The manifest may list a file
    // of another size, so it stands in only when the installed size is unknown or 0.
    const installed = list.data?.installed[kind]?.size;
    const size = installed ? sizeText(installed) : downloadSize(list.data?.manifest ?? null, kind);
    return {
      title: fill(t('ms.model.removeTitle'), { name: t(CARDS[kind].title) }),
      body: fill(t('ms.model.removeBody'), { size }),
      cancel: t('ms.model.cancel'),
      save: t('ms.model.confirmRemove'),
      saving: t('ms.model.removeBusy'),
      onSave: () => void remove(kind),
    };
  }

  const toUseCellular = {
    title: t('ms.model.cellularTitle'),
    body: t('ms.model.cellularBody'),
    cancel: t('ms.model.waitWifiShort'),
    save: t('ms.model.continueDownload'),
    harmless: true,
    // Saving records the consent and closes the question, but starts no download: that takes
    // another press on a card, whose button is no longer held back by the missing Wi-Fi.
    onSave() {
      setCellular(true);
      setAsked(null);
    },
  };
  // Null when nothing is asked; otherwise the wording and the action come as one object, so
  // AskPaper serves both kinds of question.
  const question = asked && (asked === 'cellular' ? toUseCellular : removalOf(asked));

  return (
    <Sheet
      visible
      title={t('ms.model.title')}
      {...(forLanguage && { subtitle: t('ms.model.subtitle') })}
      onClose={props.onClose}
      overlay={<AskPaper question={question} writes={writes} onCancel={close} />}
    >
      <Listing list={list} tip={writes.tip} offline={t('ms.model.offline')}>
        {(models) => (
          <>
            {forLanguage ? (
              <>
                <Text style={textStyles.text}>
                  {[t('ms.model.point1'), t('ms.model.point2'), t('ms.model.point3')]
                    .map((point) => `· ${point}`)
                    .join('\n')}
                </Text>
                {loading && <Total kind={loading} progress={installs.progress[loading]} />}
                {!models.status.wifi && !cellular && (
                  <>
                    <Text style={textStyles.text}>{t('ms.model.wifiWarnShort')}</Text>
                    <Button
                      variant="ghost"
                      label={t('ms.model.useCellular')}
                      onPress={() => setAsked('cellular')}
                    />
                  </>
                )}
                <GroupHead title={t('ms.model.groupAlways')} />
                {cardOf('intent', models)}
                {cardOf('persona', models)}
              </>
            ) : (
              <Text style={textStyles.text}>{t('ms.model.noLanguage')}</Text>
            )}
            <GroupHead title={t('ms.model.groupOnDemand')} />
            {canUseIntent2B(models.phone) && cardOf('intent2b', models)}
            {models.phone && !canUseIntent2B(models.phone) && (
              <Text style={textStyles.text}>{t('ms.model.intent2bNotCapable')}</Text>
            )}
            {hasOcrModelModule() ? (
              cardOf('ocr', models)
            ) : (
              <Text style={textStyles.text}>{t('ms.ocr.oldVersion')}</Text>
            )}
            <Text style={textStyles.foot}>{t('ms.model.foot')}</Text>
          </>
        )}
      </Listing>
    </Sheet>
  );
}
