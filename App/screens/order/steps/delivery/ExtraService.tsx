import type {ShipmentExtraService} from 'App/api/records/delivery';
import {InfoCircle} from 'App/components/icons';
import {ControlLabel} from 'App/components/ui/buttons/ControlLabel';
import {RadioButton} from 'App/components/ui/buttons/RadioButton';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {isServiceBlocked} from 'App/helpers/delivery/deliveryPlan';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {formatNumber} from 'App/helpers/text/numbers';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {PictureSheet} from './PictureSheet';

const SPACE = Constants.unicodeCharacter.noBreakSpace;

type ExtraServiceProps = {
  service: ShipmentExtraService;
  /** Ids of all selected services of the shipment. */
  chosen: readonly string[];
  onToggle: (service: ShipmentExtraService) => void;
};

export const ExtraService = ({service, chosen, onToggle}: ExtraServiceProps) => {
  const theme = useTheme();
  const styles = useStyles();
  const [isExplained, setIsExplained] = useState(false);
  const {id, name = '', costs, popup} = service;
  const isChecked = chosen.includes(String(id));
  const isBlocked = !isChecked && isServiceBlocked(service, chosen);
  const price = costs?.is_visible ? `${formatNumber(costs.price, true)}${SPACE}₽` : '';
  const toggle = () => onToggle(service);
  return service.is_visible ? (
    <View style={styles.row} testID={`extraService-${id}`}>
      <RadioButton
        isChecked={isChecked}
        disabled={isBlocked}
        onValueChange={toggle}
        accessibilityLabel={[name, price].filter(Boolean).join(', ')}
      />
      {/* A press on the name only selects the service, so that an accidental touch doesn't
          remove it. */}
      <ControlLabel style={styles.name} disabled={isBlocked || isChecked} onPress={toggle}>
        <FText style={[styles.text, isBlocked && styles.disabled]}>
          {name}
          {!!price && (
            <FText style={[styles.price, isBlocked && styles.disabled]}>{SPACE + price}</FText>
          )}
        </FText>
      </ControlLabel>
      {!!popup && (
        <>
          <TouchableOpacity
            hitSlop={Metrics.hitSlopCloseButton}
            onPress={() => setIsExplained(true)}
            accessibilityRole="button"
            accessibilityLabel="Что это?"
            testID={`extraServiceInfo-${id}`}
          >
            <InfoCircle isSmall color={theme.textMuted} />
          </TouchableOpacity>
          <PictureSheet
            isVisible={isExplained}
            onHide={() => setIsExplained(false)}
            imageUri={popup.image && toAbsoluteLink(popup.image)}
            title={popup.title}
            description={popup.description}
          />
        </>
      )}
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44},
  name: {flex: 1, minHeight: 44, justifyContent: 'center'},
  text: {...Fonts.type.base16, color: theme.text},
  price: {...Fonts.type.bold16, color: theme.text},
  disabled: {color: theme.textDisabled},
}));
