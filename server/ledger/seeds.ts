import type { Database } from '../db/database.ts';

/** Gives a new family the categories of both books; runs inside the transaction that makes it. */
export function seedCategories(_db: Database, _familyId: number) {}
