import type {ShipmentMessage} from 'App/api/records/delivery';
import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity} from 'react-native';
import {PictureSheet} from './PictureSheet';

/** What the buyer has to know of a shipment. A press tells more, where there is more to tell. */
export const TemplateMessage = ({message}: {message: ShipmentMessage}) => {
  const {type, templates, data = {}} = message;
  const {popup} = data;
  const [isOpen, setIsOpen] = useState(false);
  const isAttention = type === 'attention';
  // The yellow ground is as light in the dark scheme.
  const styles = getStyles(useIsDarkMode() && !isAttention);
  const canOpen = !!popup && Object.values(data).some(({target}) => target === 'popup');
  const close = () => setIsOpen(false);
  return (
    <>
      <TouchableOpacity
        style={[styles.box, isAttention && styles.attention]}
        disabled={!canOpen}
        onPress={() => setIsOpen(true)}
        accessibilityRole={canOpen ? 'button' : undefined}
        testID="templateMessage"
      >
        <TextFromTemplate
          template={templates?.bannerText}
          data={data}
          textStyle={styles.text}
          valueStyle={canOpen ? styles.link : styles.text}
        />
      </TouchableOpacity>
      {!!popup && (
        <PictureSheet
          isVisible={isOpen}
          onHide={close}
          svgUri={popup.image_url && toAbsoluteLink(popup.image_url)}
          title={popup.title}
          description={popup.text}
          buttonTitle={popup.button_text}
          onPress={close}
        />
      )}
    </>
  );
};

const getStyles = themed(isDarkMode => ({
  box: {padding: 12, borderRadius: 8},
  attention: {backgroundColor: Colors.sandyYellow},
  text: {...Fonts.type.base14, color: isDarkMode ? Colors.white : Colors.grey87},
  link: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.deepBlue},
}));
