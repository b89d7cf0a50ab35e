/*
 * Shows one sheet that switches between three views: the main list, one legal document, and the
 * account deletion panel. Two pieces of local state, reading and deleting, choose the view, and
 * rows in the main list set them while each inner view's back control clears its own. Everything
 * else is handed up: other sheets open through onOpenSheet, and the cloud switch is flipped by the
 * parent. The state lives in a component that is mounted only while the sheet is visible, so
 * closing it forgets the view.
 */
import { useRef, useState } from 'react';
import { type ScrollView, Text } from 'react-native';
import type { LegalKey } from '../../../contract/people';
import { BackLink } from '../../auth/BackLink';
import { LegalDocBody } from '../../auth/LegalDocBody';
import { LEGAL_NAMES } from '../../auth/legalText';
import { useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import type { SheetKey } from '../../core/places';
import { fetchFamilyMe } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { Sheet } from '../../ui/kit/Sheet';
import { Banner } from '../../ui/listing/Banner';
import { textStyles } from '../../ui/listing/textStyles';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { DeleteAccountPanel } from '../deletion/DeleteAccountPanel';
import { MineRow } from '../MineRow';
import { LegalRows } from './LegalRows';
import { OwnData } from './OwnData';
import { Switches } from './Switches';

interface PrivacyCenterSheetProps {
  visible: boolean;
  onClose: () => void;
  aiCloudOn: boolean;
  onToggleAiCloud: () => void;
  onOpenSheet: (key: SheetKey) => void;
  /** Opens with what deletes the account. */
  deletes?: boolean;
  onLoggedOut: () => void;
}

/** What people can do with their data, and what leaves the phone. */
export const PrivacyCenterSheet = (props: PrivacyCenterSheetProps) =>
  props.visible && <OpenCenter {...props} />;

/**
 * Kept apart from the exported component so that its hooks run only while the sheet is open, and
 * deletes is taken afresh at each opening.
 */
function OpenCenter(props: PrivacyCenterSheetProps) {
  // What is left in cloud goes to Switches, which reads aiCloudOn and onToggleAiCloud from it.
  const { onClose, onOpenSheet, onLoggedOut, ...cloud } = props;
  const t = useT();
  const online = useOnline();
  const { palette } = useTheme();
  // Shared by the sheet and the legal text inside it, so that both refer to the same scroll view.
  const scroll = useRef<ScrollView>(null);
  const [reading, setReading] = useState<LegalKey | null>(null);
  // Only a starting value: a later change of deletes while the sheet is open doesn't switch the
  // view, and going back from the panel leads to the main list.
  const [deleting, setDeleting] = useState(props.deletes ?? false);
  // Read here and not when the panel opens, so the request starts with the sheet. The panel still
  // has to cope with undefined data.
  const family = useRead(fetchFamilyMe);

  // These early returns must stay below the hooks, which have to run in the same order at each
  // render.
  if (reading) {
    return (
      <Sheet visible title={t(LEGAL_NAMES[reading])} scrollRef={scroll} onClose={onClose}>
        <BackLink label={t('pg.priv.back')} onPress={() => setReading(null)} />
        <LegalDocBody docKey={reading} scrollRef={scroll} />
      </Sheet>
    );
  }
  if (deleting) {
    return (
      <Sheet visible title={t('pg.priv.del')} onClose={onClose}>
        <DeleteAccountPanel
          family={family.data}
          onBack={() => setDeleting(false)}
          onLoggedOut={onLoggedOut}
        />
      </Sheet>
    );
  }
  return (
    <Sheet
      visible
      title={t('pg.priv.title')}
      subtitle={t('pg.priv.subtitle')}
      onBack
      onClose={onClose}
    >
      {!online && <Banner tone="warn" text={t('pg.priv.offline')} />}
      <Text style={[styles.promise, { color: palette.primary }]}>{t('pg.priv.banner')}</Text>
      <OwnData onOpenSheet={onOpenSheet} />
      <Switches {...cloud} onOpenPin={() => onOpenSheet('pin')} />
      <LegalRows onRead={setReading} onOpenAgreed={() => onOpenSheet('legal')} />
      <Pocket stitch={false} style={styles.danger}>
        <MineRow
          danger
          last
          name={t('pg.priv.del')}
          sub={t('pg.priv.dangerSub')}
          onPress={() => setDeleting(true)}
        />
      </Pocket>
      <Text style={textStyles.foot}>{t('pg.priv.promiseBody')}</Text>
      <Text style={textStyles.foot}>{t('pg.priv.foot')}</Text>
    </Sheet>
  );
}

/**
 * The danger colours set the deletion row apart from the plain groups above it.
 */
const styles = themedStyles((t) => ({
  danger: {
    paddingHorizontal: t.space.lg,
    borderColor: t.dangerBorder,
    backgroundColor: t.dangerBg,
  },
  promise: {
    fontSize: t.font.base,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    textAlign: 'center',
  },
}));
