/*
 * Shows the badge with a single digit and with '99+'. The text is passed ready-made, so capping a
 * large count is up to the caller here.
 */
import {Badge} from 'App/components/ui/buttons/Badge';
import {Colors} from 'App/theme/Colors';
import {StyleSheet} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Badge', args: storyStyles.marginHorizontal} satisfies StoryFile;

export const One = () => <Badge text="1" style={styles.badge} />;
export const More = () => <Badge text="99+" style={styles.badge} />;

/**
 * 'flex-start' keeps the badge as wide as its text, where a column would otherwise stretch it. The
 * variants may read `styles` above its declaration because they run after the module has loaded.
 */
const styles = StyleSheet.create({
  badge: {alignSelf: 'flex-start', backgroundColor: Colors.darkRed},
});
