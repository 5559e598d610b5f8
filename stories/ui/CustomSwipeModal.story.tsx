/*
 * Shows the swipe modal with various headers, sizes and amounts of content. `Showcase` owns the
 * open state: the modal starts open, hiding it or pressing the right header button closes it, and
 * the button behind it opens it again.
 */
import {Button} from 'App/components/ui/buttons/Button';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import type {SheetProps} from 'App/components/ui/sheet/Sheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useState} from 'react';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CustomSwipeModal', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * `visible` and `onHideModal` are left out because `Showcase` controls them itself.
 */
type ShowcaseProps = Omit<SheetProps, 'visible' | 'onHideModal'> & {lines: number};

/**
 * The order of the modal's props matters. The header defaults come before the spread, so a variant
 * can replace them, while the state and its handlers come after it, so a variant can't break the
 * link between them. With `lines` of 4 the rows read 'Строка 1' to 'Строка 4'; the numbers make
 * them unique, so they can serve as keys.
 */
const Showcase = ({lines, ...sheet}: ShowcaseProps) => {
  const [isOpen, setIsOpen] = useState(true);
  const isDarkMode = useIsDarkMode();
  return (
    <>
      <Button title="Открыть" onPress={() => setIsOpen(true)} />
      <CustomSwipeModal
        showHeader
        headerTitle="Причина отмены"
        {...sheet}
        visible={isOpen}
        onHideModal={() => setIsOpen(false)}
        onPressHeaderRightButton={() => setIsOpen(false)}
      >
        <SheetScrollView style={storyStyles.paddingHorizontal} testID="sheetContent">
          {Array.from({length: lines}, (_, i) => `Строка ${i + 1}`).map(line => (
            <FText
              key={line}
              style={[storyStyles.marginBottom, isDarkMode && ApplicationStyles.whiteText]}
            >
              {line}
            </FText>
          ))}
        </SheetScrollView>
      </CustomSwipeModal>
    </>
  );
};

export const Regular = () => <Showcase lines={4} headerRightText="Готово" />;
export const RegularDark = () => (
  <Showcase lines={4} headerDescription="Можно выбрать только одну" />
);
/**
 * Sixty rows don't fit on a phone screen, so the content has to scroll.
 */
export const LongContent = () => <Showcase lines={60} headerLeftText="Назад" />;
export const FullScreen = () => <Showcase lines={2} isFullScreen />;
export const CoverScreen = () => <Showcase lines={2} coverScreen />;
export const WithoutSwipe = () => <Showcase lines={4} blockHideSwipe />;
