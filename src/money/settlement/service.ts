import { request } from '../../core/net/client';

/** A payment by which the family gets even. */
export interface SettlementTransfer {
  fromId: number;
  from: string;
  toId: number;
  to: string;
  amount: number;
}

export interface FamilySettlement {
  transfers: SettlementTransfer[] | null;
  /** "single" when there is nobody to settle with. */
  reason: 'single' | null;
}

/** Who in the family should give money to whom. */
export const fetchSettlement = () => request<FamilySettlement>('/records/settlement');
