import { StyleSheet, View } from 'react-native';
import {
  hasSeenInviteGate,
  markInviteGateSeen,
  markSoloChoice,
} from '../../family/invite/inviteGate';
import { isSoloFamily } from '../../family/service';
import { useT } from '../../i18n/i18n';
import { visibleNotices } from '../notices/notices';
import { useShell, useShellState } from '../shell/ShellContext';
import type { Shell, ShellState } from '../shell/shell';
import { useScript } from '../shell/useScript';

const livesAlone = ({ members, summary }: ShellState) =>
  isSoloFamily(members, summary?.family.member_count);

/** Lets the home offer to bring somebody in, now that an entry is safe, unless that was answered before. */
export async function offerInvitation({ store }: Shell): Promise<void> {
  if (livesAlone(store.getState()) && !(await hasSeenInviteGate())) {
    store.setState({ inviting: true });
  }
}

const loadCard = () => import('../../family/invite/InviteCard').then((script) => script.InviteCard);

/** Lower frames have no room for the offer and a notice above the orb; the notice then comes first. */
const LOW = 700;
const hasRoom = (state: ShellState) => state.frameHeight >= LOW || !visibleNotices(state)[0];

/** The offer, on the talk page of somebody who lives alone. */
export function InvitePrompt() {
  const t = useT();
  const { layers, store } = useShell();
  const wanted = useShellState((state) => state.inviting && livesAlone(state) && hasRoom(state));
  const end = () => store.setState({ inviting: false });
  // A later entry brings it again.
  const InviteCard = useScript(loadCard, wanted, end);
  if (!wanted || !InviteCard) return null;

  function sent() {
    end();
    void markInviteGateSeen();
  }

  function stayAlone() {
    end();
    void markSoloChoice();
    layers.showHomeToast(t('inv.singleToast'));
  }

  return (
    <View style={styles.place}>
      <InviteCard onSent={sent} onSingle={stayAlone} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { paddingHorizontal: 16, paddingTop: 8 } });
