function promised<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/**
 * The key that this browser keeps under a name, made by `make` the first time. Its bits need not be
 * readable, which is why it lies in a database of its own and not in the key-value store. Rejects
 * where nothing can be kept.
 */
export async function browserKey<K extends CryptoKey | CryptoKeyPair>(
  name: string,
  make: () => Promise<K>,
): Promise<K> {
  const opening = indexedDB.open('tallybrook-keys', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
  const database = await promised(opening);
  const keys = (mode: IDBTransactionMode) => database.transaction('keys', mode).objectStore('keys');
  try {
    const found: K | undefined = await promised(keys('readonly').get(name));
    if (found) return found;
    const made = await make();
    const writing = keys('readwrite');
    // Another tab may have been faster, and its key may be in use already.
    const earlier: K | undefined = await promised(writing.get(name));
    if (earlier) return earlier;
    await promised(writing.put(made, name));
    return made;
  } finally {
    database.close();
  }
}
