/*
 * Shows the phone field empty, filled, with another country and with an error. Variants accept
 * optional extra props, which is how inDark adds a dark container style while it wraps them in a
 * dark store.
 */
import {PhoneInput} from 'App/components/ui/phone/PhoneInput';
import {Constants} from 'App/config/Constants';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile, Variant} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PhoneInput', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * Picks the entries at index 0 and 2 and skips index 1, so reordering countryList changes these
 * stories.
 */
const [RUSSIA, , ARMENIA] = Constants.countryList;
const onChange = iosAction('onChange');
const field = {
  label: 'Номер телефона',
  selectedCountry: RUSSIA,
  onCountryChange: onChange,
  onChangePhone: onChange,
};
const inDark =
  (variant: (dark: {containerStyle: object}) => ReturnType<Variant>): Variant =>
  () => (
    <MockStore state={{user: {mode: 'dark'}}}>
      {variant({containerStyle: ApplicationStyles.darkBackground})}
    </MockStore>
  );

/**
 * Without an argument dark is undefined, and spreading undefined adds no props.
 */
export const Regular = (dark?: object) => <PhoneInput {...field} {...dark} phone="" />;
export const RegularDark = inDark(Regular);
export const Fill = (dark?: object) => <PhoneInput {...field} {...dark} phone="79005550199" />;
export const FillDark = inDark(Fill);
export const AnotherCountry = (dark?: object) => (
  <PhoneInput {...field} {...dark} selectedCountry={ARMENIA} phone="91123456" />
);
export const AnotherCountryDark = inDark(AnotherCountry);
/**
 * The number stops after 8 digits, while the one in Fill has 11.
 */
const WithError = (dark?: object) => (
  <PhoneInput {...field} {...dark} phone="79005550" error="Заполните корректно данные" />
);

export {WithError as Error};
export const ErrorDark = inDark(WithError);
