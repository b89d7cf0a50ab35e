/*
 * Shows the legal documents as cards with their current version and what the user has agreed to,
 * and opens the text of one when its card is pressed. The agreements are read once for the whole
 * sheet and handed to the cards, so a failed read is known to each of them. Which document is
 * being read is kept beside that data: going back returns to the cards without losing it. All of
 * this state lasts only as long as the sheet is open.
 */
import { useRef, useState } from 'react';
import { type ScrollView, Text, View } from 'react-native';
import type { LegalConsentItem, LegalKey } from '../../contract/people';
import { useOnline } from '../core/net/connection';
import { useRead } from '../core/net/useRead';
import { fill, useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { Sheet } from '../ui/kit/Sheet';
import { themedStyles } from '../ui/theme/tokens';
import { LegalDocView } from './LegalDocView';
import { LEGAL_DOCS, LEGAL_NAMES, versionLabel } from './legalText';
import { fetchLegalConsent } from './service';
import { styles as shared } from './styles';

/**
 * Translation keys, not texts. The Record type makes the compiler ask for an entry here when
 * LegalKey gains a document.
 */
const BLURBS: Record<LegalKey, string> = {
  privacy_app: 'ms.legal.privacyBlurb',
  terms_app: 'ms.legal.termsBlurb',
};

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** Both legal documents with what the user agreed to; it changes nothing of that. */
export function LegalSheet({ visible, onClose }: Props) {
  // Taking the inner component away while hidden drops its state, so each opening starts at the
  // cards and reads the agreements anew.
  return visible ? <OpenSheet onClose={onClose} /> : null;
}

function OpenSheet({ onClose }: Pick<Props, 'onClose'>) {
  const t = useT();
  const online = useOnline();
  // Handed over only in the reading view, where the contents list of the document scrolls with it.
  const scroll = useRef<ScrollView>(null);
  // Null shows the cards, a key shows the text of that document.
  const [reading, setReading] = useState<LegalKey | null>(null);
  const { data, error } = useRead(fetchLegalConsent);
  // Built once for both views below. It is only a notice: the cards can still be pressed without a
  // connection.
  const offline = online ? null : <Text style={styles.offline}>{t('ms.legal.offline')}</Text>;

  // Both branches return a Sheet at the same place in the tree, so React keeps the one that is
  // open and changes its props and content instead of mounting a second one.
  if (reading) {
    return (
      <Sheet visible title={t(LEGAL_NAMES[reading])} scrollRef={scroll} onClose={onClose}>
        {offline}
        <LegalDocView docKey={reading} scrollRef={scroll} onBack={() => setReading(null)} />
      </Sheet>
    );
  }
  // The cards come from LEGAL_DOCS and not from the answer, so they are there while the read is
  // under way and after it has failed, and the texts stay within reach.
  return (
    <Sheet
      visible
      title={t('ms.legal.title')}
      subtitle={t('ms.legal.subtitle')}
      onBack
      onClose={onClose}
    >
      {offline}
      {LEGAL_DOCS.map((doc) => (
        <DocCard
          key={doc}
          doc={doc}
          item={data?.items?.[doc]}
          unknown={!!error}
          onPress={() => setReading(doc)}
        />
      ))}
      {error && <Text style={styles.failed}>{t('ms.legal.consentFailed')}</Text>}
      <Text style={styles.foot}>{t('ms.legal.foot')}</Text>
    </Sheet>
  );
}

interface DocCardProps {
  doc: LegalKey;
  /**
   * Undefined until the answer is in, and also when the answer does not list this document.
   */
  item: LegalConsentItem | undefined;
  /** What the user agreed to could not be read. */
  unknown: boolean;
  onPress: () => void;
}

/**
 * The empty default lets the card read the fields of a missing item without a check at each place.
 */
function DocCard({ doc, item = {}, unknown, onPress }: DocCardProps) {
  const t = useT();
  const name = t(LEGAL_NAMES[doc]);

  function consent() {
    // Must come first: after a failed read the item is empty too, and the next line would claim
    // that the user has not agreed.
    if (unknown) return t('ms.legal.agreedUnknown');
    if (!item.agreed_version) return t('ms.legal.notAgreed');
    // Keeps month and day from the front of the stamp: a four-digit year followed by -04-09 gives
    // 04-09, and whatever comes after is ignored. A missing stamp or another format matches
    // nothing, and the line is filled with an empty day.
    const [, day = ''] = /^\d{4}-(\d\d-\d\d)/.exec(item.agreed_at ?? '') ?? [];
    return fill(t('ms.legal.agreedLine'), { v: versionLabel(item.agreed_version), d: day });
  }

  // The border in the warning colour and the word beside the version go by the same field, so a
  // major change does not rest on colour alone.
  return (
    <PressableScale
      accessibilityLabel={t('ms.legal.viewA11yPrefix') + name}
      onPress={onPress}
      style={[shared.card, styles.card, Boolean(item.need_major) && styles.majorCard]}
    >
      <View style={styles.cardHead}>
        <View style={styles.cardTexts}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.blurb}>{t(BLURBS[doc])}</Text>
        </View>
        <View style={styles.cardRight}>
          <Text style={styles.version}>{versionLabel(item.current_version)}</Text>
          {item.need_major ? <Text style={styles.major}>{t('ms.legal.major')}</Text> : null}
        </View>
      </View>
      <Text style={styles.consent}>{consent()}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  offline: { fontSize: t.font.sm, color: t.warning },
  failed: { fontSize: t.font.sm, textAlign: 'center', color: t.textSub },
  foot: { marginTop: t.space.sm, fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
  card: {
    gap: t.space.md,
  },
  majorCard: { borderColor: t.warning },
  cardHead: { flexDirection: 'row', gap: t.space.md },
  cardTexts: { flex: 1, gap: t.space.xs },
  name: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  blurb: { fontSize: t.font.base, lineHeight: 19, color: t.textSub },
  cardRight: { alignItems: 'flex-end', gap: t.space.xs },
  version: { fontSize: t.font.base, fontFamily: t.font.mono, color: t.textSub },
  major: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.warning },
  consent: { fontSize: t.font.sm, color: t.textSub },
}));
