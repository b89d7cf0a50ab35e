import { texts } from '../../dictionary';

/** The talk page: what keeps it from listening, and what became of the entries kept on the phone. */
texts('home.talk', {
  micDenied: ['需要麦克风权限才能说话', 'Allow the microphone to talk'],
  micBlocked: [
    '麦克风权限被永久关闭了，去系统设置里打开才能说话',
    'The microphone is switched off for this app. Allow it in the system settings to talk',
  ],
  noBill: [
    '这张图里没认出金额，换个角度再拍，或者打一句',
    'I found no amount in this picture. Take it again, or type it',
  ],
  uploaded: ['存在手机上的 {n} 笔补上了', 'Uploaded what waited on this phone: {n}'],
});
