import type {ReturnKeyTypeOptions} from 'react-native';

const LABELS: {[Type in ReturnKeyTypeOptions]?: string} = {
  done: 'Готово',
  next: 'Далее',
  search: 'Найти',
};

/** What a field tells of the keyboard's button. Above numbers iPhones write it out, and in English unless they are told. */
export const returnKey = (returnKeyType?: ReturnKeyTypeOptions) => ({
  returnKeyType,
  inputAccessoryViewButtonLabel: returnKeyType && LABELS[returnKeyType],
});
