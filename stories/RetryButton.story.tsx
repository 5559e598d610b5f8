/*
 * Shows the retry button in its plain, pickup-code, VPN and login forms. Some variants come from
 * props alone, while others depend on what surrounds the button: a mock store for the connection
 * type or the buyer, and a context that supplies the pickup code view.
 */
import {FText} from 'App/components/ui/FText';
import {PickupCodeContext, RetryButton} from 'App/components/ui/RetryButton';
import {View} from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import {iosAction} from './helpers/action';
import {MockStore} from './helpers/MockStore';
import type {StoryFile} from './helpers/story';
import {storyStyles} from './helpers/storyStyles';

export default {title: 'RetryButton'} satisfies StoryFile;

const onPress = iosAction('RetryButton action');
const BUYER = {user: {id: 1, name: 'Анна'}};

export const Regular = () => <RetryButton isDarkMode={false} onPress={onPress} />;
export const RegularDark = () => <RetryButton isDarkMode onPress={onPress} />;
/**
 * The code view reaches the button through context, not through a prop, so RetryButton must stay
 * inside PickupCodeContext. The quiet zone leaves an empty margin around the QR code, which
 * scanners need to find its edges.
 */
export const WithQr = () => (
  <MockStore state={{user: BUYER}}>
    <PickupCodeContext
      value={
        <View style={[storyStyles.backgroundWhite, storyStyles.paddingMedium]}>
          <FText>Получение заказа</FText>
          <QRCode value="1234" size={200} quietZone={16} />
        </View>
      }
    >
      <RetryButton isDarkMode={false} onPress={onPress} />
    </PickupCodeContext>
  </MockStore>
);
export const Vpn = () => (
  <MockStore state={{stuff: {connectionType: 'vpn'}}}>
    <RetryButton onPress={onPress} />
  </MockStore>
);
export const NeedLogin = () => <RetryButton needLogin />;
export const NeedLoginDark = () => <RetryButton needLogin isDarkMode />;
