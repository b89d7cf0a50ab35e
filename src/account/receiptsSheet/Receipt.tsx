/*
 * Fetches one deletion receipt by its number and lays out what the server says was deleted, when,
 * and what can't be checked. The number and its copy button come from the prop, so they are usable
 * while the answer loads or after it failed. Below them stands exactly one of three things: the
 * facts, an error with a retry, or a skeleton. Counts and times are turned into text by small
 * helpers that let unknown input through as it is.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import type { DeletionReceipt } from '../../../contract/people';
import { BackLink } from '../../auth/BackLink';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { copyText } from '../../platform/clipboard';
import { Button } from '../../ui/kit/Button';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchDeletionReceipt } from '../deletion/service';
import { styles as shared } from '../deletion/styles';

/** One receipt, as the server answers for it. */
export function Receipt({ number, onBack }: { number: string; onBack: () => void }) {
  // The list stands between two receipts, so one mounted Receipt keeps the same number for its
  // whole life.
  const t = useT();
  const { data, error, reload } = useRead(() => fetchDeletionReceipt(number));
  // Data is tested before the error, so facts that are there stay on screen even if an error is
  // set as well.
  return (
    <>
      <BackLink label={t('ms.drec.back')} onPress={onBack} />
      <Card style={shared.card}>
        <Text selectable style={shared.number}>
          {number}
        </Text>
        <CopyButton text={number} />
      </Card>
      {data ? (
        <Facts receipt={data} />
      ) : error ? (
        <ErrLine text={messageOf(error, t('ms.drec.loadFailed'))} onRetry={reload} />
      ) : (
        <>
          <Text style={textStyles.text}>{t('ms.drec.loadingDetail')}</Text>
          <SkeletonRows count={2} />
        </>
      )}
    </>
  );
}

const COPIED_MS = 1500;

/**
 * Offers to copy, and confirms for a moment after it worked.
 */
function CopyButton({ text }: { text: string }) {
  const t = useT();
  /** How often it was copied since the button last offered it; 0 while it does. */
  const [copies, setCopies] = useState(0);
  // A count and not a flag, because a second copy has to change the state: going from 1 to 2
  // clears the running timer and starts a new 1500 ms. With true set twice the effect wouldn't run
  // again.
  useEffect(() => {
    if (copies === 0) return;
    const timer = setTimeout(() => setCopies(0), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copies]);
  return (
    <Button
      variant="ghost"
      label={t(copies > 0 ? 'ms.drec.copied' : 'ms.drec.copy')}
      onPress={async () => {
        // The label changes only once copyText reports success; after a false result it goes on
        // offering to copy.
        if (await copyText(text)) setCopies((count) => count + 1);
      }}
      style={styles.copy}
    />
  );
}

function Facts({ receipt }: { receipt: DeletionReceipt }) {
  const t = useT();
  // An empty string when nothing has a count above zero, which drops the whole line below.
  const counts = countsIn(receipt.deleted, t);
  // The time keeps the digits the server sent, without a shift of time zone: 2026-11-14T08:30:12Z
  // reads 2026-11-14 08:30. The closing note appears only together with points that can't be
  // verified.
  return (
    <Card style={shared.card}>
      <Fact label={t('ms.drec.at')} texts={[minuteOf(receipt.deleted_at)]} />
      <Fact label={t('ms.drec.scopeLabel')} texts={[receipt.scope_text]} />
      {counts && <Fact label={t('ms.drec.counts')} texts={[counts]} />}
      <Fact label={t('ms.drec.backupLabel')} texts={[receipt.backup_policy]} />
      {receipt.cannot_verify.length > 0 && (
        <Fact
          label={t('ms.drec.cannot')}
          texts={[...receipt.cannot_verify.map((point) => `· ${point}`), t('ms.drec.cannotNote')]}
        />
      )}
    </Card>
  );
}

/**
 * Each text serves as its own key, so the texts of one fact have to differ.
 */
const Fact = ({ label, texts }: { label: string; texts: readonly string[] }) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    {texts.map((text) => (
      <Text key={text} style={styles.text}>
        {text}
      </Text>
    ))}
  </View>
);

/** A time without its seconds; any other text as it is. */
const minuteOf = (time: string) => time.replace(/^(\d{4}-\d\d-\d\d)[T ](\d\d:\d\d).*$/s, '$1 $2');

/**
 * The kinds that have a translated name; another kind shows under its raw key instead of being
 * lost.
 */
const KINDS: Readonly<Record<string, string>> = {
  records: 'ms.drec.records',
  notes: 'ms.drec.notes',
  attachments: 'ms.drec.attachments',
};

/**
 * Records 3, notes 0, attachments 2 and cups 1 give 账目 3 · 附件 2 · cups 1: the zero is dropped and
 * cups has no entry in KINDS.
 */
const countsIn = (deleted: DeletionReceipt['deleted'], t: (key: string) => string) =>
  Object.entries(deleted)
    .filter(([, count]) => Number(count) > 0)
    .map(([kind, count]) => `${KINDS[kind] ? t(KINDS[kind]) : kind} ${count}`)
    .join(' · ');

const styles = themedStyles((t) => ({
  copy: { alignSelf: 'center' },
  fact: { gap: 2 },
  label: { fontSize: t.font.sm, lineHeight: 18, color: t.textSub },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.text },
}));
