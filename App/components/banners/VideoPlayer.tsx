import {Constants} from 'App/config/Constants';
import {openOutside} from 'App/platform/openOutside';
import {WebPage} from 'App/platform/WebPage';
import {Platform, StyleSheet} from 'react-native';
import {isPlayerPage} from './videoPlayers';

type VideoPlayerProps = {
  /** Of the player's page. */
  uri: string;
  title?: string;
  onFail: () => void;
};

/** Another site's player. Its links open outside the app, not in its little frame. */
export const VideoPlayer = ({uri, title, onFail}: VideoPlayerProps) => (
  <WebPage
    // Some players show nothing to a page without an address.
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
    // Android may end the app when it moves a page that is drawn whole.
    opacity: Platform.select({android: 0.99}),
  },
});
