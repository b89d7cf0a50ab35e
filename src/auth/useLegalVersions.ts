import { useEffect, useState } from 'react';
import { fetchLegalMeta, type LegalMeta } from './service';

export interface LegalVersions {
  terms: LegalMeta;
  privacy: LegalMeta;
}

/** The versions in force of both legal documents, read when the screen opens, and how to read them again. */
export function useLegalVersions(): [LegalVersions | 'loading' | 'failed', () => void] {
  const [versions, setVersions] = useState<LegalVersions | 'loading' | 'failed'>('loading');

  async function read() {
    setVersions('loading');
    try {
      const [privacy, terms] = await Promise.all([
        fetchLegalMeta('privacy_app'),
        fetchLegalMeta('terms_app'),
      ]);
      setVersions({ privacy, terms });
    } catch {
      setVersions('failed');
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void read(), []);

  return [versions, read];
}
