/*
 * Lists, uploads and deletes the photos of a record, and gives the address of a single picture.
 */
import { API_BASE, request, uploadFile } from '../core/net/client';
import type { LocalFile } from '../platform/formFile';

/**
 * For `photoUrl`, which makes no request and so has to fill in the ids itself: record 3 and photo
 * 8 give `/records/3/photos/8`.
 */
const photosOf = (recordId: number) => `/records/${recordId}/photos`;

export const fetchPhotos = (recordId: number) =>
  request('GET /records/:id/photos', { params: { id: recordId } });

/** The address of the picture itself, which needs the sign-in. */
export const photoUrl = (recordId: number, photoId: number) =>
  `${API_BASE}${photosOf(recordId)}/${photoId}`;

export const uploadPhoto = (recordId: number, file: LocalFile) =>
  uploadFile('POST /records/:id/photos', 'file', file, { params: { id: recordId } });

export const deletePhoto = (recordId: number, photoId: number) =>
  request('DELETE /records/:id/photos/:photoId', { params: { id: recordId, photoId } });
