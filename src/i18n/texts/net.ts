import { texts } from '../dictionary';

/** What the user reads when a call to the server came to nothing. */
texts('net', {
  noReply: ['网络不太好，稍后再试', 'Network hiccup — try again later'],
  trouble: ['服务器开小差了，请稍后再试', 'The server has a hiccup. Try again later'],
  tooBig: ['内容太大了', 'This is too big to send'],
  unreadable: ['这个文件读不出来了，请重新选一次', "This file can't be read. Pick it again"],
});
