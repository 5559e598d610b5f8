import {ArrowTickDown} from 'App/components/icons';
import {findIcon, Icon} from 'App/components/icons/Icon';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {Constants} from 'App/config/Constants';
import {described} from 'App/platform/described';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';

export type PhoneCountry = (typeof Constants.countryList)[number];

type ModalCountrySelectorProps = {
  value: PhoneCountry;
  /** Called with the country's index in `countryList`. */
  onCountryChange: (position: number) => void;
  onShowModal?: () => void;
  disable?: boolean;
};

const OPTIONS = Constants.countryList.map(({name, Icon: icon}, option) => ({
  option,
  name,
  Icon: findIcon(icon),
}));

/** Flag of the selected country. Pressing it opens a list of all countries. */
export const ModalCountrySelector = (props: ModalCountrySelectorProps) => {
  const {value, disable} = props;
  const theme = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  const hide = () => setIsOpen(false);
  return (
    <>
      <TouchableOpacity
        style={styles.button}
        hitSlop={Metrics.hitSlopCloseButton}
        disabled={disable}
        onPress={() => {
          props.onShowModal?.();
          setIsOpen(true);
        }}
        accessibilityRole="button"
        accessibilityLabel="Раскрыть"
        {...described(value.name)}
        aria-disabled={!!disable}
        aria-expanded={isOpen}
        testID="phoneInputFlag"
      >
        <Icon name={value.Icon} size={24} />
        <ArrowTickDown color={theme.text} style={styles.arrow} />
      </TouchableOpacity>
      <ModalWithList
        visibleModal={isOpen}
        title="Выбор страны"
        data={OPTIONS}
        selected={OPTIONS.findIndex(({name}) => name === value.name)}
        onPress={position => () => {
          hide();
          props.onCountryChange(position);
        }}
        onPressHideModal={hide}
      />
    </>
  );
};

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 16,
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
  },
  arrow: {marginLeft: 10},
});
