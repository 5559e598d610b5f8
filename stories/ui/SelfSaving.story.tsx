/*
 * Shows two fields that send their own value, with timers in place of a server. Each send function
 * ignores the value typed and answers after 1000 ms, the name through onSuccess and the phone
 * through onFailure with a message keyed by field.
 */
import {AutoSaveInput} from 'App/components/forms/AutoSaveInput';
import {AutoSavePhone} from 'App/components/forms/AutoSavePhone';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'SelfSaving', args: storyStyles.paddingMedium} satisfies StoryFile;

/** Type and leave the field: the name is saved, the phone number is rejected. */
export const Regular = () => (
  <View style={{gap: 24}}>
    <AutoSaveInput
      label="Имя"
      stored="Анна Соколова"
      send={(_text, {onSuccess}) => setTimeout(() => onSuccess?.(), 1000)}
    />
    <AutoSavePhone
      label="Сотовый телефон"
      stored="79005550199"
      send={(_phone, {onFailure}) =>
        setTimeout(() => onFailure?.({phone: 'Этот номер уже занят'}), 1000)
      }
    />
  </View>
);
export const RegularDark = Regular;
