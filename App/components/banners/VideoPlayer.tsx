import {Constants} from 'App/config/Constants';
import {openOutside} from 'App/platform/openOutside';
import {WebPage} from 'App/platform/WebPage';
import {Platform, StyleSheet} from 'react-native';
import {isPlayerPage} from './videoPlayers';

type VideoPlayerProps = {
  /** URL of the player's page. */
  uri: string;
  title?: string;
  onFail: () => void;
};

/** Video player of another site. Its links open outside the app. */
export const VideoPlayer = ({uri, title, onFail}: VideoPlayerProps) => (
  <WebPage
    // Some players refuse to work without a referrer.
    source={{uri, headers: {Referer: Constants.domainName}}}
    style={styles.player}
    allowsFullscreenVideo
    allowsInlineMediaPlayback
    mediaPlaybackRequiresUserAction={false}
    setSupportMultipleWindows={false}
    bounces={false}
    onShouldStartLoadWithRequest={({url, isTopFrame}) => {
      if (isTopFrame === false || url === 'about:blank' || isPlayerPage(url)) {
        return true;
      }
      if (/^https?:/i.test(url)) {
        openOutside(url);
      }
      return false;
    }}
    onError={onFail}
    accessibilityLabel={title}
    testID="videoPlayer"
  />
);

const styles = StyleSheet.create({
  player: {
    flex: 1,
    backgroundColor: 'black',
    // Make the player slightly transparent, because Android may crash when it animates a fully
    // opaque web view.
    opacity: Platform.select({android: 0.99}),
  },
});
