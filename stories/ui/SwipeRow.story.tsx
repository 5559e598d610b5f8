/*
 * Shows a swipeable row with one action and with two. Both actions start from the remove settings
 * in Constants, with the handler replaced by a logged one.
 */
import {SwipeRow} from 'App/components/ui/layout/SwipeRow';
import {Constants} from 'App/config/Constants';
import {StyleSheet, View} from 'react-native';
import {iosAction} from '../helpers/action';
import {StoryText} from '../helpers/StoryText';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SwipeRow', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const remove = {...Constants.swiperRemoveActionProps, handleAction: iosAction('action press')};

export const Regular = () => (
  <SwipeRow actions={[remove]} isDarkMode={false}>
    <View style={styles.row}>
      <StoryText text="Тестовый текст" />
    </View>
  </SwipeRow>
);

/**
 * Copies remove and overrides the title, icon and test id, so both buttons keep the same handler.
 */
const share = {...remove, title: 'Поделиться', Icon: 'Share', testID: 'share-'};

export const TwoActions = () => (
  <SwipeRow actions={[share, remove]} testID="twoActions">
    <View style={styles.row}>
      <StoryText text="Кружка «Северное сияние», 350 мл" />
    </View>
  </SwipeRow>
);

/**
 * Width and height follow the spread, so they win over the shared block style.
 */
const styles = StyleSheet.create({row: {...storyStyles.swipeRowBlock, width: 300, height: 96}});
