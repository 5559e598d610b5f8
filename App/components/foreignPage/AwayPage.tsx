import {PausePage} from './PausePage';

type AwayPageProps = {
  title: string;
  text?: string;
  /** Opens the page outside the app. */
  button?: string;
  onOpen: () => void;
  onCancel: () => void;
};

/** The buyer is busy with a page outside the app. */
export const AwayPage = ({
  title,
  text = 'Закончите там и\u00a0вернитесь сюда',
  button = 'Открыть ещё раз',
  onOpen,
  onCancel,
}: AwayPageProps) => (
  <PausePage
    title={title}
    text={text}
    button={{title: button, onPress: onOpen}}
    secondButton={{title: 'Отменить', onPress: onCancel}}
    testID="awayPage"
  />
);
