/** The usual ones of one character: 小王, 李阿姨. */
export const SURNAMES =
  '王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖董袁潘蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔谭陆汪范廖贾韦方邹孟秦邱薛段侯黎贺顾郝龚邵钱严戴莫孔汤';
