/*
 * Shows SplitInfoBar at full and at narrow width. The component gets no props here; its icons and
 * text are put in the mock store under stuff.appManifest.partnershipBar, so the sample must keep
 * that path.
 */
import {SplitInfoBar} from 'App/components/items/SplitInfoBar';
import {Fixtures} from 'App/fixtures/Fixtures';
import {View} from 'react-native';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

const icon = Fixtures.item.img;

export default {
  title: 'SplitInfoBar',
  args: storyStyles.marginHorizontal,
  decorators: withStore({
    stuff: {
      appManifest: {
        partnershipBar: {
          leftIcon: icon,
          leftIconDark: icon,
          rightIcon: icon,
          text: 'по 48 ₽ в Сплит на два месяца',
        },
      },
    },
  }),
} satisfies StoryFile;

export const Regular = () => <SplitInfoBar />;
export const RegularDark = Regular;
/**
 * A 120-wide parent leaves the text little room.
 */
export const Narrow = () => (
  <View style={{width: 120}}>
    <SplitInfoBar />
  </View>
);
