import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FamilyInfo } from '../../../contract/people';
import { holdLogin } from '../../core/net/session';
import { Deleted } from './Deleted';
import { DeletionForm } from './DeletionForm';
import type { deleteMyAccount } from './service';

interface DeleteAccountPanelProps {
  /** The user's family, as far as it is known. */
  family: FamilyInfo | undefined;
  onBack: () => void;
  /** The account is gone and the user is done with the receipt, however they left it. */
  onLoggedOut: () => void;
}

/** Deletes the user's account behind three confirmations, and then shows the receipt. */
export function DeleteAccountPanel({ family, onBack, onLoggedOut }: DeleteAccountPanelProps) {
  const [receipt, setReceipt] = useState<Awaited<ReturnType<typeof deleteMyAccount>>>();
  const shows = useRef(true);
  const left = useRef(false);

  function leave() {
    if (left.current) return;
    left.current = true;
    onLoggedOut();
  }

  const close = useEffectEvent(() => {
    shows.current = false;
    if (receipt) leave();
  });
  useEffect(() => {
    shows.current = true;
    const release = holdLogin();
    return () => {
      release();
      close();
    };
  }, []);

  return receipt ? (
    <Deleted receipt={receipt} onLeave={leave} />
  ) : (
    <DeletionForm
      family={family}
      onBack={onBack}
      onDeleted={(given) => (shows.current ? setReceipt(given) : leave())}
    />
  );
}
