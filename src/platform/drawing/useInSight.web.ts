import { useState } from 'react';

/** Whether the browser draws any part of a view. It lets pages that are out of sight stand still. */
export function useInSight() {
  const [isInSight, setIsInSight] = useState(true);

  const ref = (view: unknown) => {
    if (!(view instanceof Element)) return;
    const observer = new IntersectionObserver((changes) =>
      setIsInSight(changes.at(-1)?.isIntersecting === true),
    );
    observer.observe(view);
    return () => observer.disconnect();
  };

  return { ref, isInSight };
}
