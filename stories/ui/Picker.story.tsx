/*
 * Shows Picker and ModalPicker, which open on a press of the text above them. The press calls show
 * through a ref, and the choice is reported to a shared onSubmit action.
 */
import {ModalPicker, type ModalPickerHandle} from 'App/components/ui/pickers/ModalPicker';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {FText} from 'App/components/ui/text/FText';
import {createRef} from 'react';
import {View} from 'react-native';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Picker', args: storyStyles.marginLeft} satisfies StoryFile;

/**
 * The refs live at module level and are shared by the light and dark stories, so each can point to
 * only one mounted picker at a time. Optional chaining at the press covers a ref that is still
 * null.
 */
const picker = createRef<PickerHandle>();
const sheet = createRef<ModalPickerHandle>();
const onSubmit = iosAction('onSubmit');
/**
 * Options count from 1, so 'Production' is 1 and 'Web-dev' is 5; selectedOption 1 is thus the
 * value of 'Production'.
 */
const items = ['Production', 'Test-ben', 'Web-test', 'Test', 'Web-dev'].map((label, i) => ({
  option: i + 1,
  label,
}));
const actions = [{label: 'Скопировать заказ'}, {label: 'Отменить заказ'}];

const PickerShowcase = ({isDarkMode}: {isDarkMode: boolean}) => (
  <View>
    <FText style={isDarkMode && storyStyles.link} onPress={() => picker.current?.show()}>
      Press to show Picker
    </FText>
    <Picker
      ref={picker}
      isDarkMode={isDarkMode}
      selectedOption={1}
      onSubmit={onSubmit}
      title="Выбор сервера API"
      items={items}
    />
  </View>
);
const SheetShowcase = ({isDarkMode}: {isDarkMode: boolean}) => (
  <View>
    <FText style={isDarkMode && storyStyles.link} onPress={() => sheet.current?.show()}>
      Press to show ModalPicker
    </FText>
    <ModalPicker ref={sheet} isDarkMode={isDarkMode} popupActions={actions} onSubmit={onSubmit} />
  </View>
);

export const Regular = () => <PickerShowcase isDarkMode={false} />;
export const RegularDark = () => <PickerShowcase isDarkMode />;
export const Sheet = () => <SheetShowcase isDarkMode={false} />;
export const SheetDark = () => <SheetShowcase isDarkMode />;
