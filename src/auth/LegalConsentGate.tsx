/*
 * Asks the server once, after mounting, which legal documents need a new agreement, and opens a
 * sheet only if there are some. The list of questions is the one state that decides whether the
 * sheet exists: agreeing and closing both empty it, which unmounts the sheet. Inside, the user can
 * switch between the list and the text of a document, ticks one box for all of them, and the
 * agreements are then sent one after the other.
 */
import { useEffect, useRef, useState } from 'react';
import { type ScrollView, Text, View } from 'react-native';
import type { LegalConsentItem, LegalConsentStatus, LegalKey } from '../../contract/people';
import { useWrites } from '../core/net/useWrites';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { Sheet } from '../ui/kit/Sheet';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { CheckRow } from './CheckRow';
import { LegalDocView } from './LegalDocView';
import { LEGAL_DOCS, LEGAL_NAMES, versionLabel } from './legalText';
import { SubmitButton } from './SubmitButton';
import { agreeLegal, fetchLegalConsent } from './service';
import { styles as shared } from './styles';

interface Question {
  doc: LegalKey;
  item: LegalConsentItem;
}

/** Only the number 1 asks. */
function questionsOf(status: LegalConsentStatus): Question[] {
  // Keeps the order of LEGAL_DOCS, whatever order the answer has. With two documents of which only
  // the second has need_major 1, the result is a list of one question.
  return LEGAL_DOCS.flatMap((doc) => {
    // An answer without items, or without this document, counts as nothing to ask.
    const item = status.items?.[doc];
    // The strict comparison means that true or the text '1' does not open the sheet.
    return item?.need_major === 1 ? [{ doc, item }] : [];
  });
}

/**
 * Asks a signed-in user to agree again after a major change of the legal documents. Nothing to ask,
 * or no answer from the server: nothing to see. Closed without an answer, it asks at the next opening.
 */
export function LegalConsentGate() {
  const [questions, setQuestions] = useState<Question[]>([]);
  // Once: what came later would open over whatever the user is doing.
  useEffect(() => {
    // Set by the cleanup, so that an answer arriving after the gate has gone is dropped.
    let closed = false;
    // A failed read ends in the empty catch: the questions stay empty and the user is not told.
    fetchLegalConsent()
      .then((status) => closed || setQuestions(questionsOf(status)))
      .catch(() => {});
    return () => {
      closed = true;
    };
  }, []);
  // Covers the time before the answer too, as the list starts out empty.
  if (questions.length === 0) return null;
  return <ConsentSheet questions={questions} onEnd={() => setQuestions([])} />;
}

interface ConsentSheetProps {
  questions: Question[];
  /** Agreed or put off. */
  onEnd: () => void;
}

function ConsentSheet({ questions, onEnd }: ConsentSheetProps) {
  const t = useT();
  const scroll = useRef<ScrollView>(null);
  // While this names a document, its text takes the place of the list within the same sheet.
  const [reading, setReading] = useState<LegalKey | null>(null);
  // Held here and not in the list view, so the tick survives a look at a document and the way
  // back.
  const [checked, setChecked] = useState(false);
  const { busy, note: error, write } = useWrites();

  // Runs through write, which also supplies the busy flag and the error text shown above the box.
  // If a request fails, the loop stops there and onEnd is not reached, so the sheet stays open;
  // the next press starts again with the first question.
  async function agree() {
    for (const { doc, item } of questions) {
      // The version sent is the one that the row shows. Without one there is nothing to name in
      // the agreement, and the document is passed over.
      if (item.current_version) await agreeLegal(doc, item.current_version);
    }
    onEnd();
  }

  // The sheet and the document share one scroll ref, which the contents list of the document needs
  // for its jumps.
  return (
    <Sheet visible title={t('ms.consent.title')} scrollRef={scroll} onClose={onEnd}>
      {reading ? (
        <LegalDocView docKey={reading} scrollRef={scroll} onBack={() => setReading(null)} />
      ) : (
        <>
          <Text style={styles.lead}>{t('ms.consent.lead')}</Text>
          {questions.map(({ doc, item }) => (
            <DocRow key={doc} doc={doc} item={item} onRead={() => setReading(doc)} />
          ))}
          {error ? (
            <Text accessibilityRole="alert" style={styles.error}>
              {error}
            </Text>
          ) : null}
          <CheckRow
            label={t('ms.consent.checked')}
            checked={checked}
            disabled={busy}
            onChange={setChecked}
          />
          {!checked && <Text style={styles.hint}>{t('ms.consent.checkHint')}</Text>}
          <SubmitButton
            label={t('ms.consent.agree')}
            busy={busy}
            disabled={!checked}
            onPress={() => write(agree, t('ms.consent.failed'))}
          />
          <Text style={styles.note}>{t('ms.consent.note')}</Text>
        </>
      )}
    </Sheet>
  );
}

function DocRow({ doc, item, onRead }: Question & { onRead: () => void }) {
  const t = useT();
  const { palette } = useTheme();
  // Also goes into the label of the read button, so that a screen reader can tell the buttons of
  // several rows apart.
  const name = t(LEGAL_NAMES[doc]);
  return (
    <View style={[shared.card, styles.row]}>
      <View style={styles.texts}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.version}>
          {versionLabel(item.current_version)}
          {t('ms.legal.effectivePrefix')}
          {item.current_effective_date || '—'}
        </Text>
      </View>
      <PressableScale
        accessibilityLabel={`${t('ms.consent.read')} ${name}`}
        onPress={onRead}
        style={styles.read}
      >
        <Text style={[styles.readText, { color: palette.primary }]}>{t('ms.consent.read')}</Text>
      </PressableScale>
    </View>
  );
}

const styles = themedStyles((t) => ({
  lead: { fontSize: t.font.md, lineHeight: 23, color: t.textSub },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
  },
  texts: { flex: 1, gap: t.space.xs },
  name: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  version: { fontSize: t.font.sm, color: t.textSub },
  // The touch area reaches further than the word without taking room.
  read: { padding: 14, margin: -14 },
  readText: { fontSize: t.font.md, fontWeight: t.weight.medium },
  error: { fontSize: t.font.base, textAlign: 'center', color: t.expense },
  // Belongs to the box above it.
  hint: { marginTop: -t.space.md, fontSize: t.font.sm, textAlign: 'center', color: t.textSub },
  note: { fontSize: t.font.sm, textAlign: 'center', color: t.textSub },
}));
