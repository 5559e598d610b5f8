import type {ShipmentMessage} from 'App/api/records/delivery';
import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity} from 'react-native';
import {PictureSheet} from './PictureSheet';

export const TemplateMessage = ({message}: {message: ShipmentMessage}) => {
  const {type, templates, data = {}} = message;
  const {popup} = data;
  const [isOpen, setIsOpen] = useState(false);
  const isAttention = type === 'attention';
  // Use the light colour scheme for the text, because the yellow background is light in dark mode,
  // too.
  const styles = useStyles(isAttention ? false : undefined);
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

const useStyles = themed(theme => ({
  box: {padding: 12, borderRadius: 8},
  attention: {backgroundColor: Colors.sandyYellow},
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.lightBlueSky : Colors.deepBlue},
}));
