import { t } from '../../i18n/i18n';

/** A topic as it is shown: one that began with a photo has no words of its own. */
export const topicName = (topic: string) =>
  topic === t('chat.page.imgBubble') ? t('chat.topic.photo') : topic;
