/*
 * Shows the family's page: members, the invitation, features, notes, the amount from which an
 * entry needs two, and a way to the settings. Three reads run in a chain through their `visible`
 * option: the family, then the days together, then the notes. The page body depends on the family
 * alone, while the other two add to it when they arrive. Sheets and other places are opened by the
 * parent through the callbacks in the props.
 */
import { useRef, useState } from 'react';
import { type ScrollView, Text, View } from 'react-native';
import type { FamilyInfo } from '../../../contract/people';
import { money } from '../../core/money';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import type { SheetKey } from '../../core/places';
import { fill, t as text, useT } from '../../i18n/i18n';
import { fetchToday } from '../../ledger/summary';
import { Listing } from '../../ui/listing/Listing';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { Loading } from '../../ui/page/Loading';
import { PageHead } from '../../ui/page/PageHead';
import { PageScroll } from '../../ui/page/PageScroll';
import { SetRow } from '../../ui/page/SetRow';
import { ShareCard } from '../invite/ShareCard';
import { fetchRelay } from '../relay';
import { familyName, knownFamily } from '../service';
import { Features } from './Features';
import { Members } from './Members';
import { Notes } from './Notes';

/**
 * Whatever is not one of these callbacks goes on as `host` to the family read and to the writes.
 */
interface FamilyPageProps extends SheetHost {
  onOpenSheet: (key: SheetKey) => void;
  onOpenThreshold: () => void;
  /** Shows the notes that the user has written. */
  onOpenOwnNotes: () => void;
}

/** What stays in sight above a card that the page has scrolled to. */
const ABOVE = 12;

/**
 * Null means that the count is switched off, which differs from undefined, the state before an
 * answer. The chain of reads below relies on that difference.
 */
async function fetchDaysTogether(): Promise<number | null> {
  const { on, days } = (await fetchToday()).daysTogether;
  return on ? days : null;
}

/** Who is in the family, how to bring somebody in, and what the members left for each other. */
export function FamilyPage({
  onOpenSheet,
  onOpenThreshold,
  onOpenOwnNotes,
  ...host
}: FamilyPageProps) {
  const t = useT();
  // One after the other, so that on a slow line the family comes first.
  const family = useSheetRead(knownFamily, host);
  // Begins once the family is there. It gets no other handlers of the host, so only the family
  // read and the writes report through those.
  const days = useSheetRead(fetchDaysTogether, { visible: family.data !== undefined });
  // Waits until the days have either arrived or failed, so a failure there does not keep the notes
  // away. A count that is switched off arrives as null, which is not undefined and so lets the
  // notes go ahead too.
  const notes = useSheetRead(fetchRelay, {
    visible: days.data !== undefined || days.error !== undefined,
  });
  // Used by the notes. The listing that shows the family displays its error, so a failed answer to
  // a note appears there.
  const writes = useSheetWrites(host);
  const scroll = useRef<ScrollView>(null);
  // The invitation's distance from the top of its parent, measured at layout and 0 until then.
  // Inviting scrolls a little above it and never below 0: a measure of 300 scrolls to 288, one of
  // 5 to 0.
  const [inviteAt, setInviteAt] = useState(0);

  // The head stands outside the listing, so the title shows while the family is still loading.
  // Notes appear only once they are read, and for somebody living alone only if there are some:
  // one member and an empty list shows no notes card.
  return (
    <PageScroll scrollRef={scroll}>
      <PageHead
        title={t('pg.family.pageTitle')}
        sub={family.data && headLine(family.data, days.data ?? null)}
      />
      <Listing
        list={family}
        error={writes.error}
        offline={t('pg.family.offline')}
        failed={t('rec.loadFailed')}
        waiting={<Loading />}
      >
        {(home) => (
          <>
            <Members
              members={home.members}
              onInvite={() => scroll.current?.scrollTo({ y: Math.max(0, inviteAt - ABOVE) })}
            />
            <View onLayout={({ nativeEvent }) => setInviteAt(nativeEvent.layout.y)}>
              <ShareCard
                protectedCode
                kind="family"
                name={familyName(home)}
                code={home.inviteCode}
                subtitle={
                  t('pg.family.sharePrefix') +
                  home.memberCount +
                  t('pg.family.shareSuffix', home.memberCount)
                }
              />
            </View>
            <Features family={home} />
            {notes.data && (home.memberCount > 1 || notes.data.length > 0) && (
              <Notes
                notes={notes.data}
                members={home.members}
                writes={writes}
                onOpenAll={() => onOpenSheet('relay')}
                onOpenOwn={onOpenOwnNotes}
              />
            )}
            <Threshold family={home} onChange={onOpenThreshold} />
            <Card style={{ paddingVertical: 4 }}>
              <SetRow
                last
                label={t('pg.family.settings')}
                value={t('pg.family.settingsHint')}
                onPress={() => onOpenSheet('family')}
              />
            </Card>
            <Text style={textStyles.foot}>{t('pg.family.foot')}</Text>
          </>
        )}
      </Listing>
    </PageScroll>
  );
}

/** How many live together, and since when. */
function headLine({ memberCount }: FamilyInfo, days: number | null): string {
  // Three outcomes: one member gets the line for living alone, whatever the days are; three
  // members on day 37 get both parts, '3 口人 · 一起第 37 天'; with `days` null, when not yet read,
  // failed or switched off, only the head count remains.
  const people = fill(text('pg.family.headPeople'), { n: memberCount });
  if (memberCount < 2) return `${people} · ${text('pg.family.headSolo')}`;
  return days === null ? people : `${people} · ${fill(text('pg.family.headDays'), { d: days })}`;
}

/** From which amount on an entry needs two. */
function Threshold({ family, onChange }: { family: FamilyInfo; onChange: () => void }) {
  const t = useT();
  // Null is compared strictly, so only a missing threshold reads as unset; 0 would be shown as an
  // amount. The wording is put together from a prefix, the formatted sum and a suffix.
  const { largeAmountThreshold: threshold, role } = family;
  // The action label is undefined for all but the owner. The test of this page relies on that to
  // find no edit button for a member.
  return (
    <Card>
      <CardHeader
        action={role === 'owner' ? t('pg.family.editAction') : undefined}
        onAction={onChange}
      >
        {t('pg.threshold.title')}
      </CardHeader>
      <Text style={textStyles.text}>
        {threshold === null
          ? t('pg.family.thresholdUnset')
          : t('pg.family.thresholdPrefix') + money(threshold) + t('pg.family.thresholdSuffix')}
      </Text>
    </Card>
  );
}
