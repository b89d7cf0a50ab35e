import { API_BASE, request, uploadFile } from '../core/net/client';
import type { LocalFile } from '../platform/formFile';

/** The pictures of an entry: a receipt, the thing that was bought. */
export interface RecordPhoto {
  id: number;
}

const photosOf = (recordId: number) => `/records/${recordId}/photos` as const;

export const fetchPhotos = (recordId: number) => request<RecordPhoto[]>(photosOf(recordId));

/** The address of the picture itself, which needs the sign-in. */
export const photoUrl = (recordId: number, photoId: number) =>
  `${API_BASE}${photosOf(recordId)}/${photoId}`;

export const uploadPhoto = (recordId: number, file: LocalFile) =>
  uploadFile(photosOf(recordId), 'file', file);

export const deletePhoto = (recordId: number, photoId: number) =>
  request(`${photosOf(recordId)}/${photoId}`, { method: 'DELETE' });
