/**
 * Holds settings for web views that load pages without the cache. The script ends in `true;`,
 * because react-native-webview can fail silently without a valid final value.
 */
export const webView = {
  optimizationWebViewParameters: {
    domStorageEnabled: true,
    javaScriptEnabled: true,
    cacheEnabled: false,
    cacheMode: 'LOAD_NO_CACHE',
    textZoom: 100,
  },
  originWhitelist: ['*'] as string[],
  /** Script that disables pinch zoom in a loaded page. */
  injectDisabeZoomJsvaScript: `{
    const meta = document.createElement('meta');
    meta.name = 'viewport';
    meta.content = 'width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=0';
    document.head.appendChild(meta);
  }
  true;`,
} as const;
