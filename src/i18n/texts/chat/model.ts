import { texts } from '../../dictionary';

/** Notes on the on-device model. */
texts('chat.model', {
  missing: [
    '端侧模型还没装上，这会儿是云端在答。连上 Wi-Fi 会自动下载（约 656MB）。',
    "The on-device model isn't installed yet, so the cloud is answering for now. It downloads by itself on Wi-Fi (about 656MB).",
  ],
  update: [
    '端侧模型有新版本，连上 Wi-Fi 会自动更新。',
    "There's a new on-device model; it updates by itself on Wi-Fi.",
  ],
  downloading: [
    '端侧模型正在下载 {p}% —— 下完这一版她就用本机答了。',
    'Downloading on-device model {p}% — she will answer locally once it finishes.',
  ],
});
