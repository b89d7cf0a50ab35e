import type { AssistantReplies } from './assistant.ts';

/** What the app reads of each call's reply. */
export interface Replies extends AssistantReplies {}
