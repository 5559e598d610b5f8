import {userAgent, webViewHeaders} from 'App/config/AppConfig';
import type {StyleProp, ViewStyle} from 'react-native';
import {WebView} from 'react-native-webview';

export type FrameProps = {uri: string; title?: string; style?: StyleProp<ViewStyle>};

/** A page of another site inside a text: a video, a map. */
export const Frame = ({uri, title, style}: FrameProps) => (
  <WebView
    source={{uri, headers: webViewHeaders}}
    userAgent={userAgent.web}
    allowsFullscreenVideo={false}
    androidLayerType="hardware"
    accessibilityLabel={title}
    style={style}
  />
);
