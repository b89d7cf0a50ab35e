/*
 * Shows the stored digest of a topic and, when that turns out empty, asks the server to make one.
 * The read comes first; its empty result starts the effect, which sends the request and reads
 * again once the server reports it ready. Meanwhile the card says that it is looking, and
 * afterwards it shows the articles or why there are none.
 */
import { useEffect, useState } from 'react';
import { Linking, StyleSheet, Text, View } from 'react-native';
import type { DigestItem } from '../../../contract/assistant';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { fetchDigest, requestDigest } from '../../feeds/service';
import { fill, useT } from '../../i18n/i18n';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { cardStyles } from '../kit/cardStyles';
import { IcAct } from '../kit/IcAct';

interface InterestCardProps {
  topic: string;
  onClose: () => void;
  onUnauthorized: () => void;
}

/** The latest news of a topic, which the server is asked to look for when it has none. */
export function InterestCard({ topic, onClose, onUnauthorized }: InterestCardProps) {
  const t = useT();
  // The heading and the request know two topics, and whatever isn't finance goes as tech; the read
  // gets the topic as it was given.
  const known = topic === 'finance' ? topic : 'tech';
  const { data, error, refresh } = useRead(() => fetchDigest(topic), {
    inputs: topic,
    onUnauthorized,
  });
  // Stays false while nothing has loaded or the read has failed, so the server is asked only after
  // a read that came back empty.
  const nothing = data?.items.length === 0;
  /** Why there is nothing, "" without a reason; null while the server looks for something. */
  const [outcome, setOutcome] = useState<string | null>(null);

  useEffect(() => {
    if (!nothing) return;
    // Belongs to this run of the effect; the cleanup clears it, so an answer that arrives after
    // closing or a change of topic sets no state.
    let waiting = true;
    const tell = (text: string | null) => {
      if (waiting) setOutcome(text);
    };
    // Removes the outcome of an earlier run, which would otherwise show while the new request is
    // under way.
    tell(null);
    requestDigest(known)
      .then(async ({ status }) => {
        // With any other status the outcome stays null and the card goes on saying that it is
        // looking.
        if (status !== 'ready' || !waiting) return;
        // Awaited before the outcome is set, or the card would say there is nothing while the new
        // articles are still loading.
        await refresh();
        tell('');
      })
      .catch((refusal) => tell(messageOf(refusal, '')));
    return () => {
      waiting = false;
    };
  }, [nothing, known, refresh]);

  // Without data the card shows loading or failure, with an empty digest the search or its
  // outcome, and otherwise the articles with their date. The button to close is there in each
  // case.
  return (
    <Card padding="lg" style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(`chat.digest.${known}`)}
      </Text>
      {data?.items.map((item) => (
        <Article key={item.url} item={item} />
      ))}
      {data && !nothing && (
        <Text style={styles.asOf}>{fill(t('chat.digest.asOf'), { x: data.as_of })}</Text>
      )}
      {nothing && (
        <Text style={textStyles.text}>
          {outcome === null ? t('chat.digest.looking') : outcome || t('chat.digest.nothing')}
        </Text>
      )}
      {!data && (
        <Text style={error ? cardStyles.warning : textStyles.text}>
          {t(error ? 'chat.digest.failed' : 'chat.digest.loading')}
        </Text>
      )}
      <View style={cardStyles.actions}>
        <IcAct variant="pri" onPress={onClose}>
          {t('chat.info.gotIt')}
        </IcAct>
      </View>
    </Card>
  );
}

function Article({ item: { url, title, summary, source } }: { item: DigestItem }) {
  const t = useT();

  // An address of another kind makes the press do nothing, and a failure to open is swallowed so
  // that it doesn't surface as an unhandled rejection.
  function open() {
    // Whatever a feed names as its article, only pages of the web are opened.
    if (/^https?:\/\//i.test(url)) Linking.openURL(url).catch(() => {});
  }

  return (
    <PressableScale
      accessibilityRole="link"
      accessibilityLabel={fill(t('chat.digest.openSource'), { x: title })}
      onPress={open}
      style={styles.article}
    >
      <Text numberOfLines={2} style={styles.headline}>
        {title}
      </Text>
      {summary ? <Text style={textStyles.text}>{summary}</Text> : null}
      <Text style={styles.source}>{fill(t('chat.digest.source'), { x: source })}</Text>
    </PressableScale>
  );
}

const styles = themedStyles((t) => ({
  card: { gap: t.space.md },
  title: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  article: {
    gap: t.space.xs,
    paddingBottom: t.space.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: t.line,
  },
  headline: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  source: { fontSize: t.font.sm, color: t.primary },
  asOf: { fontSize: t.font.xs, color: t.textSub },
}));
