/*
 * Shows one story: a header, a row of chips for its variants, the preview and the log of called
 * handlers. It keeps no selection of its own. A press on a chip reports the same story with
 * another name through `onSelect`, and the new `name` comes back as a prop. The scheme is read
 * from the surrounding store and passed on to `Preview`.
 */
import {ArrowLeft} from 'App/components/icons';
import {Chips} from 'App/components/ui/buttons/Chips';
import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {type ReactNode, useEffect, useRef} from 'react';
import {BackHandler, TouchableOpacity, View} from 'react-native';
import {ActionLog} from './ActionLog';
import {Preview} from './Preview';
import {toDisplayName} from './readStories';
import type {Selection} from './stories';

type StoryViewProps = Selection & {
  onSelect: (selection: Selection) => void;
  /** Undefined if the list of stories is visible beside the story. */
  onBack?: () => void;
  /**
   * Left out in the layout with two panes, where the list beside the story already has the button.
   */
  schemeButton?: ReactNode;
};

export const StoryView = ({story, name, onSelect, onBack, schemeButton}: StoryViewProps) => {
  const theme = useTheme();
  const styles = useStyles();
  // Used by the selected chip to scroll the row once its position is known. A chip at x = 216
  // scrolls the row to 200, which leaves 16 free on its left, as much as the row's padding.
  const variants = useRef<ScrollView>(null);
  useEffect(() => {
    // Without `onBack` there is no list to return to, so the hardware button keeps its usual
    // effect.
    if (onBack) {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
        onBack();
        // Tells React Native that the press is handled. Otherwise it would go on to earlier
        // listeners and, in the end, to the default action of leaving the app.
        return true;
      });
      // Runs on unmount and also when `onBack` changes, for example when the window becomes wide
      // enough for two panes. A listener left behind would keep catching the button.
      return () => subscription.remove();
    }
  }, [onBack]);
  return (
    <View style={styles.view}>
      <View style={styles.head}>
        {onBack && (
          <TouchableOpacity
            onPress={onBack}
            hitSlop={Metrics.hitSlopCloseButton}
            accessibilityRole="button"
            accessibilityLabel="К списку"
          >
            <ArrowLeft color={theme.text} />
          </TouchableOpacity>
        )}
        <FText style={styles.title} numberOfLines={1} accessibilityRole="header">
          {story.title}
        </FText>
        {schemeButton}
      </View>
      <ScrollView
        ref={variants}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.variants}
        contentContainerStyle={styles.chips}
      >
        {Object.keys(story.variants).map(variant => (
          <View
            key={variant}
            // Scroll to the selected variant, which may be outside the visible part of the row.
            onLayout={({nativeEvent: {layout}}) =>
              variant === name && variants.current?.scrollTo({x: layout.x - 16, animated: false})
            }
          >
            <Chips
              type="round"
              title={toDisplayName(variant)}
              isSelected={variant === name}
              onPress={() => onSelect({story, name: variant})}
              testID={`variant-${variant}`}
            />
          </View>
        ))}
      </ScrollView>
      <Preview story={story} name={name} isDarkMode={theme.isDarkMode} />
      <ActionLog />
    </View>
  );
};

/**
 * The row of variants must neither grow nor shrink, because a `ScrollView` does both by default
 * and would compete with the preview for height.
 */
const useStyles = themed(theme => ({
  view: {flex: 1},
  head: {flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16, height: 56},
  title: {...Fonts.type.bold18, flex: 1, color: theme.text},
  variants: {flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderBottomColor: theme.divider},
  chips: {gap: 8, paddingHorizontal: 16, paddingBottom: 12},
}));
