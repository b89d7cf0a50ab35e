/*
 * Lists what the user has written, each text with its pictures and the answer or a note that it is
 * still waiting. The sheet does the reading and passes it in, so this part only turns its state
 * into a skeleton, an error line with a retry, an empty note or the rows. The list starts short
 * and one button opens it fully. Each row takes its tint, its badge and its lower part from
 * whether there is a reply.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FeedbackItem } from '../../../contract/people';
import type { Reading } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { AuthImage } from '../../ui/kit/AuthImage';
import { Button } from '../../ui/kit/Button';
import { GroupHead } from '../../ui/listing/Group';
import { SkeletonRows } from '../../ui/listing/SkeletonRows';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { feedbackImageUrl } from './service';

/** So many show until the user wants to see all. */
const FIRST = 2;

/** "12-20" of a time that begins with its day. */
const dayOf = (time: string) =>
  /^\d{4}-\d\d-\d\d/.test(time) ? time.slice(5, 10) : time.slice(0, 10);

/** What the user wrote so far, with the answers. */
export function History({ history }: { history: Reading<FeedbackItem[]> }) {
  const t = useT();
  // Goes from false to true and not back, so the list stays open until this component is mounted
  // anew. With three entries, two show along with a button that names 3. After a tap the slice has
  // no end and gives all three. With two or fewer there is no button.
  const [all, showAll] = useState(false);
  // Without items there are two cases, told apart by the error: none yet means the skeleton, an
  // error means the line with the retry. The rows depend on the items alone, so an error doesn't
  // hide those that are there.
  const { data: items, error, reload } = history;
  return (
    <View style={styles.list}>
      <GroupHead
        title={t('ms.fb.histTitle')}
        aside={items && fill(t('ms.fb.histCount'), { n: items.length })}
      />
      {error && <ErrLine text={t('ms.fb.histErr')} onRetry={reload} />}
      {!items && !error && <SkeletonRows count={FIRST} />}
      {items?.length === 0 && <Text style={textStyles.text}>{t('ms.fb.histEmpty')}</Text>}
      {items?.slice(0, all ? undefined : FIRST).map((item) => (
        <Item key={item.id} item={item} />
      ))}
      {items && items.length > FIRST && !all && (
        <Button
          block
          variant="ghost"
          label={fill(t('ms.fb.expand'), { n: items.length })}
          onPress={() => showAll(true)}
        />
      )}
    </View>
  );
}

/**
 * An empty reply counts as none, so such a text shows as pending.
 */
function Item({ item }: { item: FeedbackItem }) {
  const t = useT();
  const { palette } = useTheme();
  // The list of pictures may be missing from an entry, and the default lets the code below take
  // its length all the same. Both times are shown through dayOf: "2026-12-15 09:00:00" becomes
  // "12-15", while a time of another shape is cut to its first ten characters.
  const { id, created_at, content, images = [], reply, replied_at } = item;
  return (
    <Card style={[styles.item, reply && { backgroundColor: palette.primarySoft }]}>
      <View style={styles.row}>
        <Text style={styles.muted}>{dayOf(created_at)}</Text>
        <Text style={styles.muted}>{t(reply ? 'ms.fb.badgeReplied' : 'ms.fb.badgePending')}</Text>
      </View>
      <Text style={styles.content}>{content}</Text>
      {images.length > 0 && (
        <View style={styles.images}>
          {images.map((image) => (
            <AuthImage
              key={image.id}
              url={feedbackImageUrl(id, image.id)}
              resizeMode="cover"
              style={styles.image}
            />
          ))}
        </View>
      )}
      {reply ? (
        <View style={[styles.reply, { borderLeftColor: palette.primary }]}>
          <Text style={styles.muted}>
            {t('ms.fb.officialReply')}
            {replied_at ? ` · ${dayOf(replied_at)}` : ''}
          </Text>
          <Text style={styles.content}>{reply}</Text>
        </View>
      ) : (
        <Text style={textStyles.text}>{t('ms.fb.pendingReply')}</Text>
      )}
    </Card>
  );
}

/**
 * The bar beside a reply gets its width here and its colour in the row, from the current palette.
 * Pictures have a fixed size and a background, so their place is visible and the rows don't jump
 * while they load.
 */
const styles = themedStyles((t) => ({
  list: { gap: t.space.md, paddingTop: t.space.sm },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  muted: { fontSize: t.font.sm, color: t.textSub },
  item: { gap: t.space.sm },
  content: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  images: { flexDirection: 'row', flexWrap: 'wrap', gap: t.space.sm },
  image: { width: 56, height: 56, borderRadius: 8, backgroundColor: t.skeleton },
  reply: { gap: 4, paddingLeft: t.space.md, borderLeftWidth: 3 },
}));
