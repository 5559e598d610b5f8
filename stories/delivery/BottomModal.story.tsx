/*
 * Renders a docked sheet over an otherwise empty screen, with or without a footer button.
 * `useMapSheet` creates the sheet state, and `DockedSheet` receives it along with the scrollable
 * content.
 */
import {useMapSheet} from 'App/components/delivery/useMapSheet';
import {Button} from 'App/components/ui/buttons/Button';
import {DockedSheet} from 'App/components/ui/sheet/DockedSheet';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {StyleSheet, View} from 'react-native';
import {action} from '../helpers/action';
import {StoryText} from '../helpers/StoryText';
import type {StoryFile} from '../helpers/story';

export default {title: 'BottomModal'} satisfies StoryFile;

/**
 * A component rather than a story factory, because `useMapSheet` is a hook and must run during
 * render. With `hasButton` false the footer is `false`, which React renders as nothing.
 */
const Sheet = ({hasButton}: {hasButton: boolean}) => {
  const sheet = useMapSheet(150, 2);
  return (
    <View style={styles.screen}>
      <DockedSheet
        sheet={sheet}
        label="Пункт выдачи"
        footer={
          hasButton && (
            <View style={styles.footer}>
              <Button
                type="primaryM"
                title="Заберу здесь"
                onPress={action('onPress')}
                testID="pickUpHere"
              />
            </View>
          )
        }
      >
        <SheetScrollView>
          <StoryText text="Test" />
        </SheetScrollView>
      </DockedSheet>
    </View>
  );
};

export const Regular = () => <Sheet hasButton={false} />;
export const WithButton = () => <Sheet hasButton />;

/**
 * Declared below its use, which works because `Sheet` reads it only on render, after the module
 * has loaded.
 */
const styles = StyleSheet.create({screen: {flex: 1, minHeight: 700}, footer: {padding: 12}});
