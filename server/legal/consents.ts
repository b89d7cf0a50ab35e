import type { Database } from '../db/database.ts';
import { insertNewRow } from '../db/rows.ts';
import { wallTime } from '../values/clock.ts';
import { currentEdition, LEGAL_DOCS, type LegalDoc } from './documents.ts';

/** Notes that a user agreed to a version. Agreeing again changes nothing. */
export function recordConsent(
  db: Database,
  userId: number,
  doc: LegalDoc,
  version: string,
  source: string,
) {
  insertNewRow(db, 'legal_consents', {
    user_id: userId,
    doc,
    version,
    source,
    agreed_at: wallTime(),
  });
}

/** Both documents as they stand for a user: what is in force and what they agreed to last. */
export function consentStatus(db: Database, userId: number) {
  return Object.fromEntries(
    LEGAL_DOCS.map((doc) => {
      const { version, effective_date } = currentEdition(doc);
      const consents = db.all<{ version: string; agreed_at: string }>(
        'SELECT version, agreed_at FROM legal_consents WHERE user_id = ? AND doc = ? ORDER BY id DESC',
        userId,
        doc,
      );
      const agreedToMajor = consents.some((c) => majorOf(c.version) === majorOf(version));
      return [
        doc,
        {
          current_version: version,
          current_effective_date: effective_date,
          agreed_version: consents[0]?.version ?? null,
          agreed_at: consents[0]?.agreed_at ?? null,
          need_major: agreedToMajor ? 0 : 1,
        },
      ];
    }),
  );
}

function majorOf(version: string) {
  return version.split('.')[0];
}
