import {userAgent, webViewHeaders} from 'App/config/AppConfig';
import type {StyleProp, ViewStyle} from 'react-native';
import {WebPage, type WebPageProps} from './WebPage';

type FrameProps = {
  uri: string;
  title?: string;
  style?: StyleProp<ViewStyle>;
  /** Called when the page has loaded or has failed to load. */
  onLoadEnd?: () => void;
  /** JavaScript to run in the page once it has loaded. Browsers don't allow this. */
  script?: string;
  renderError?: WebPageProps['renderError'];
};

/** Web page embedded in a screen, such as a video, a map or a table of the site. */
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
