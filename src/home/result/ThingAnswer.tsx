import { AssetConfirmCard } from '../../answers/confirm/AssetConfirmCard';
import { GoalConfirmCard } from '../../answers/confirm/GoalConfirmCard';
import { RelayConfirmCard } from '../../answers/confirm/RelayConfirmCard';
import { isSoloFamily } from '../../family/service';
import { t } from '../../i18n/i18n';
import type { IntentResult } from '../../understand/intent';
import { buildEntities, resolveParty } from '../../understand/party';
import { useShell, useShellState } from '../shell/ShellContext';
import { NobodyToTell } from './NobodyToTell';
import { ReplyBubble } from './ReplyBubble';
import type { ShownResult } from './result';

/** A thing at home, a message or a goal to confirm. Its sentence is kept until it is stored or given up. */
export function ThingAnswer({ shown }: { shown: ShownResult }) {
  const { layers, result, talk, onUnauthorized } = useShell();
  const members = useShellState((state) => state.members);
  const memberCount = useShellState((state) => state.summary?.family.member_count);
  const { asset, relay, goal }: IntentResult = shown.result;

  const drop = () => void talk.dropPendingSay(shown.pendingSayId);
  const hostWith = (savedKey: string) => ({
    clientKey: shown.clientKey ?? undefined,
    onStored: drop,
    onSaved() {
      result.close();
      layers.showHomeToast(t(savedKey));
    },
    onCancel() {
      drop();
      result.close();
    },
    onUnauthorized,
  });

  if (asset) return <AssetConfirmCard initial={asset} {...hostWith('home.result.stored')} />;
  if (goal) return <GoalConfirmCard initial={goal} {...hostWith('home.result.stored')} />;
  if (!relay) return <ReplyBubble shown={shown} />;
  if (isSoloFamily(members, memberCount)) return <NobodyToTell text={relay.text} onShown={drop} />;

  const party = resolveParty(relay.to_hint, buildEntities(members));
  const to = party?.kind === 'bound' ? party.userId : null;
  return (
    <RelayConfirmCard
      initial={relay}
      to={members.find(({ user_id }) => user_id === to) ?? null}
      {...hostWith('home.result.drafted')}
    />
  );
}
