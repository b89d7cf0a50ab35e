/** Gives a function that tells the other tabs of something; `hear` gets what they tell under the same name. */
export function openTabNews<News>(name: string, hear: (news: News) => void) {
  const channel = new BroadcastChannel(`tallybrook.${name}`);
  channel.onmessage = ({ data }: MessageEvent<News>) => hear(data);
  return (news: News) => channel.postMessage(news);
}
