import { API_BASE, request, uploadFile } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';
import type { LocalFile } from '../../platform/formFile';

const sendWords = createSendOnce('POST /feedback');

/** Sends what the user wrote; once, though they try again after a lost answer. */
export const submitFeedback = (content: string) => sendWords({ content });

export const uploadFeedbackImage = (id: number, file: LocalFile) =>
  uploadFile('POST /feedback/:id/images', 'file', file, { params: { id } });

export const fetchMyFeedback = () => request('GET /feedback/mine');

/** The address of the picture itself, which needs the sign-in. */
export const feedbackImageUrl = (id: number, imageId: number) =>
  `${API_BASE}/feedback/${id}/images/${imageId}`;
