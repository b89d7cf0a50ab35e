// Plain and old itself, so that every browser reads it. Without these the app can't run.
(() => {
  try {
    /(?<=a)b/;
    if ('replaceAll' in String.prototype && 'ResizeObserver' in window) return;
  } catch (_) {}
  document.getElementById('too-old').hidden = false;
  // Nothing starts where nothing can be drawn.
  document.getElementById('root').remove();
})();
