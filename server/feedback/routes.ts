/*
 * Opens the feedback functions to signed-in users: send a message, list one's own, add a picture,
 * fetch one. The handlers only pass on the user and the checked input.
 */
import { Type } from 'typebox';
import { imageAnswer, receiveImage } from '../http/images.ts';
import type { Area } from '../http/routes.ts';
import { Id } from '../http/shapes.ts';
import { addFeedbackImage, feedbackImage, feedbackOf, keepFeedback } from './feedback.ts';

export const feedbackRoutes: Area = (route, { db }) => {
  // The limits count blanks too, so a message of spaces gets this far and is refused by
  // keepFeedback.
  route(
    'POST',
    '/feedback',
    { body: Type.Object({ content: Type.String({ minLength: 1, maxLength: 500 }) }) },
    ({ user, body }) => keepFeedback(db, user, body.content),
  );

  route('GET', '/feedback/mine', {}, ({ user }) => feedbackOf(db, user));

  route(
    'POST',
    '/feedback/:id/images',
    { params: Id, upload: receiveImage },
    ({ user, params, upload }) => addFeedbackImage(db, user, params.id, upload),
  );

  route(
    'GET',
    '/feedback/:id/images/:imageId',
    { params: Type.Object({ id: Type.Integer(), imageId: Type.Integer() }) },
    ({ user, params }) => imageAnswer(feedbackImage(db, user, params.id, params.imageId)),
  );
};
