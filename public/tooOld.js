// Plain and old itself, so that every browser reads it. Without these the app can't run.
(() => {
  // A name keeps the browser from reading the pattern, and refusing the whole file, beforehand.
  const looksBehind = '(?<=a)b';
  try {
    new RegExp(looksBehind);
    if ('replaceAll' in String.prototype && 'ResizeObserver' in window) return;
  } catch (_) {}
  document.getElementById('too-old').hidden = false;
  // Nothing starts where nothing can be drawn.
  document.getElementById('root').remove();
})();
