import {userAgent, webViewHeaders} from 'App/config/AppConfig';
import type {StyleProp, ViewStyle} from 'react-native';
import {WebPage, type WebPageProps} from './WebPage';

type FrameProps = {
  uri: string;
  title?: string;
  style?: StyleProp<ViewStyle>;
  /** The page has loaded, or failed to. */
  onLoadEnd?: () => void;
  /** Runs in the page once it has loaded; a browser lets nobody do that. */
  script?: string;
  /** Stands in for a page that didn't come. */
  renderError?: WebPageProps['renderError'];
};

/** A page inside the app's own: a video, a map, a table of the site. */
export const Frame = ({uri, title, style, onLoadEnd, script, renderError}: FrameProps) => (
  <WebPage
    source={{uri, headers: webViewHeaders}}
    userAgent={userAgent.web}
    allowsFullscreenVideo={false}
    androidLayerType="hardware"
    setBuiltInZoomControls={false}
    showsHorizontalScrollIndicator={false}
    showsVerticalScrollIndicator={false}
    onLoadEnd={onLoadEnd}
    injectedJavaScript={script}
    renderError={renderError}
    accessibilityLabel={title}
    style={[TRANSPARENT, style]}
  />
);

const TRANSPARENT = {backgroundColor: 'transparent'};
